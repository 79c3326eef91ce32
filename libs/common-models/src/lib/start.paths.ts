/** The addresses that the first page's script knows. Later code finds them in `PATHS` too. */
export const START_PATHS = {
  // Start-up
  config: '/public/config',
  theme: '/public/theme',
  texts: '/public/i18n/:lng/*',
  externalContent: '/public/external/:name',
  resource: '/public/resource/*',
  logoDistributeur: '/public/resource/logo/:id/DISTRIBUTEUR',
  logoEntreprise: '/public/resource/logo/:id/ENTREPRISE',
  pays: '/public/pays',
  parametreLegal: '/public/parametre/legal',
  jwtGenerate: '/public/jwt/generate',
  jwtDecrypt: '/public/jwt/decrypt',

  // Sign-in and session
  loginEchecs: '/public/login/echecs',
  virtualKeyboard: '/public/virtualKeyboard',
  virtualKeyboardSounds: '/public/virtualKeyboard/:id/sounds',
  loginVirtualKeyboard: '/public/login/virtualKeyboard',
  login: '/public/login',
  sso: '/public/sso/:authToken',
  ssoRedirectNew: '/public/sso-redirect-new/:token',
  bioAuthenticate: '/public/bio/authenticate',
  bioToken: '/api/individu/bio/token',
  session: '/api/session',
  sessionAbort: '/api/session/abort',
  logout: '/api/logout',
  changerMotDePasseVirtualKeyboard: '/api/individu/changerMotDePasse/virtualKeyboard',
  ssoTempToken: '/api/sso/tempToken',
  ssoZorban: '/api/sso/zorban',
  ssoLinkedAccount: '/api/sso/linkedAccount',
  ssoFerun: '/api/sso/ferun',
  connexionReussie: '/api/individu/connexionReussie',

  // Recovery
  loginPerduMail: '/public/loginPerdu/mail',
  loginPerdu: '/public/loginPerdu',
  resetPassword: '/public/resetPassword',
  passwordPerdu: '/public/passwordPerdu',
  renouvellementMotDePasse: '/public/renouvellementMotDePasse',
  shorty: '/public/shorty/:token',
  changerMotDePasse: '/public/changerMotDePasse',
  benify: '/public/benify/:token',

  // The header's red dot
  actualites: '/api/actualites',
} as const;
