import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AdressePostale } from '@zuv/models';
import { SharedModule } from '../../shared.module';

export function addressLines(address: AdressePostale): string[] {
  const { complementDestinataire, complementGeographique, voie, lieuDit, codePostal, ville, pays } = address;
  const town = `${codePostal ?? ''} ${ville ?? ''}`.trim() + (pays ? ` - ${pays}` : '');
  return [complementDestinataire, complementGeographique, voie, lieuDit, town].flatMap(line => line || []);
}

/** A postal address under its label. The class "timeline-recap" gives it the look of a recap. */
@Component({
  selector: 'app-address',
  imports: [SharedModule],
  template: `
    <glossim ns="profil" [templateRef]="content" />
    <ng-template #content>
      <p [class]="'info-list__label ' + klass()">
        <trad key="profil#ui.page.profil.mes_coordonnees.adr_postale" />
      </p>
      <p [class]="'info-list__field ' + klass()">
        @for (line of lines(); track $index) {
          {{ line }}
          <br />
        } @empty {
          -
        }
      </p>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    .info-list__label {
      margin-bottom: 2px;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-body-medium);
    }
    .info-list__field {
      font-weight: 600;
      overflow-wrap: anywhere;
    }
    .info-list__label.timeline-recap {
      font-weight: 500;
    }
    .info-list__field.timeline-recap {
      font-weight: 400;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressComponent {
  readonly address = input<AdressePostale | null>();
  // eslint-disable-next-line @angular-eslint/no-input-rename -- "class" can't name a member in a template
  readonly klass = input('', { alias: 'class' });

  protected readonly lines = computed(() => {
    const address = this.address();
    return address ? addressLines(address) : [];
  });
}
