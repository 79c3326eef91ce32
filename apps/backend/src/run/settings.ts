/** What the environment may set. Both secrets exist in the local back end alone: its savers are invented. */
export interface Settings {
  /** One password for every saver. */
  password: string;
  /** One code for every text message and mail. */
  code: string;
  /** Where savers reach the application, for the links that are sent to them. */
  address: string;
  /** Whether the application may switch the captcha off by itself. */
  captchaCanBeSkipped: boolean;
  /** Other origins whose pages may ask with credentials. */
  origins: readonly string[];
}

export function readSettings(env: NodeJS.ProcessEnv = process.env): Settings {
  return {
    password: env['LOCAL_PASSWORD'] || '123456',
    code: env['LOCAL_CODE'] || '111111',
    address: env['LOCAL_ADDRESS'] || `http://localhost:${env['PORT'] || 4300}`,
    captchaCanBeSkipped: true,
    origins: [
      'http://localhost:4200',
      // The phone shells, Android and iOS.
      'https://localhost',
      'capacitor://localhost',
      ...(env['LOCAL_ORIGINS']?.split(',').map(origin => origin.trim()) ?? []),
    ],
  };
}
