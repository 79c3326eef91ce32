import { inject, Injectable } from '@angular/core';
import { Actions, ofActionSuccessful } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { parseRedirectUrl, readUrl } from '@zuv/utils';
import { catchError, delayWhen, EMPTY, finalize, ReplaySubject, Subject, switchMap, tap } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { isLinkDomain } from '../core/app/own-address';
import { APP_EVENTS } from '../core/device';
import { REQUEST_FAILED } from '../core/error-handler/global-error-handler';
import { ChangerMotDePasseTokenSuccess } from '../core/security/password-outcome.action';
import { browserStorage } from '../core/utils/browser-storage';
import { log } from '../core/utils/log';
import { dialogOpener } from '../shared/dialog/dialog-opener';

/** Editions that have an application, and with it a scheme, of their own. */
const SCHEMES = ['xiq:', 'hux:', 'wuz:'];
const SHORT_LINK = 'public/shorty';
/** Set once this run of the application has followed the link that started it. */
const STARTED = 'linkFollowed';
const storage = browserStorage('sessionStorage');
/**
 * The link that brought the last new password. Android opens it again with the application that it had closed; what
 * comes later the saver has tapped, and is told that it is used.
 */
const USED = 'usedLink';
const START_MS = 5000;
const lasting = browserStorage('localStorage');

/** Opens the links that the phone hands to the application. */
@Injectable({ providedIn: 'root' })
export class DeepLinks {
  private readonly app = inject(APP_PROVIDER);
  private readonly events = inject(APP_EVENTS);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly shortLinks = new Subject<string>();
  private readonly ready = new ReplaySubject<void>(1);
  private last?: string;
  /** What started this run of the application, and until when the phone may repeat it by itself. */
  private start?: { address?: string; until: number };

  constructor() {
    this.shortLinks.pipe(switchMap(token => this.resolve(token))).subscribe(url => this.navigate(url));
    inject(Actions)
      .pipe(ofActionSuccessful(ChangerMotDePasseTokenSuccess))
      .subscribe(() => this.last && lasting.setItem(USED, this.last));
  }

  /** What is opened before the first screen shows is kept until then. */
  listen(): void {
    this.events.urlOpened$
      .pipe(
        tap(address => log.info(`DEEPLINKS => ${address}`)),
        delayWhen(() => this.ready),
      )
      .subscribe(address => this.open(address));
  }

  async checkAppLaunchUrl(): Promise<string | undefined> {
    const address = await this.events.launchUrl();
    if (address) {
      log.info(`DEEPLINK: App opened with URL: ${address}`);
    }
    return address || undefined;
  }

  /**
   * The first screen is there: links open from now on, the one that started the application first.
   * Some phones tell it as an event too, and a reset token serves once. All tell it again when the page loads anew.
   */
  openFrom(address: string | undefined): void {
    this.start = { address, until: Date.now() + START_MS };
    this.ready.next();
    const isStart = !storage.getItem(STARTED);
    storage.setItem(STARTED, 'yes');
    if (isStart && address && address !== this.last) {
      this.open(address);
    }
  }

  private open(address: string): void {
    this.last = address;
    if (!isOurs(address) || (address === lasting.getItem(USED) && this.isFromStart(address))) {
      return;
    }
    if (address.includes(SHORT_LINK)) {
      this.openShortLink(address);
    } else if (address.includes('/#/')) {
      this.navigate(address);
    } else {
      this.app.navigateExternal(address);
    }
  }

  private isFromStart(address: string): boolean {
    return address === this.start?.address && Date.now() < this.start.until;
  }

  private openShortLink(address: string): void {
    const [, token = ''] = /.*public\/shorty\/([^/?#]*)/.exec(address) ?? [];
    if (token) {
      this.shortLinks.next(token);
    } else {
      void this.refuse();
    }
  }

  private async refuse(): Promise<void> {
    await this.glossim._i18n.loadNamespaces('connexion'); // who is signed in may not have them
    this.dialog.modal({
      title: 'ui.label.mot_de_passe',
      msg: 'connexion#connexion.reset-password-error',
      closable: false,
      primaryBtn: { label: 'ui.button.close', do: () => this.app.navigate(['/connexion']) },
    });
  }

  private resolve(token: string) {
    this.app.setLoading(true);
    return this.app.getReinitPwdToken(token).pipe(
      catchError(() => {
        this.app.showSnackBar(REQUEST_FAILED);
        return EMPTY;
      }),
      finalize(() => this.app.setLoading(false)),
    );
  }

  /** The target is also where a sign-in leads, so a broken link must not be kept as one. */
  private navigate(address: string): void {
    const path = address.slice(address.lastIndexOf('#') + 1);
    log.info(`DEEPLINKS: ${path}`);
    try {
      const { url, queryParams } = parseRedirectUrl(path);
      if (!url.startsWith('/')) {
        throw new RangeError('no path of ours');
      }
      this.app.setRedirectUrl(path);
      log.info(`DEEPLINKS (navigate): ${path}`);
      this.app.navigate([url], queryParams);
    } catch {
      log.warn('DEEPLINKS: the link is malformed');
    }
  }
}

function isOurs(address: string): boolean {
  const { protocol = '', hostname = '' } = readUrl(address) ?? {};
  return SCHEMES.includes(protocol) || (/^https?:$/.test(protocol) && isLinkDomain(hostname));
}
