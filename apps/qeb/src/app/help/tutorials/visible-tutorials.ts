import type { TutorielAide } from '@zuv/models';
import { map, type Observable, switchMap } from 'rxjs';
import type { TutorialHelpProvider } from '../../core/tutorial-help/tutorial-help.provider';

/** The tutorials without the kinds of help that are hidden; one that has nothing left is dropped. */
export function visibleTutorials(help: TutorialHelpProvider): Observable<TutorielAide[]> {
  return help.getConfigPageContact().pipe(
    switchMap(lines =>
      help.getDisplayHelpTabs().pipe(
        map(hidden =>
          lines
            .map(({ labelCode, video, fiches, dossier }) => ({
              labelCode,
              video: hidden.flagMasquerVideo ? null : video,
              fiches: hidden.flagMasquerFichePratique ? null : fiches,
              dossier: hidden.flagMasquerDossier ? null : dossier,
            }))
            .filter(({ video, fiches, dossier }) => video || fiches || dossier),
        ),
      ),
    ),
  );
}
