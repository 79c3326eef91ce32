import { PEOPLE } from './savers/people';
import { createBackEnd } from './server';
import { site } from './site';

const TO_START_WITH = ['10000001', '10000003', '10000009', '10000010', '10000025'];

/** Folder of the built application, where it is served on the same address. */
const folder = process.env['SITE'];
const port = Number(process.env['PORT'] ?? 4300);
const app = await createBackEnd(folder ? { site: site(folder) } : {});
// Nobody but this machine: the savers are invented and their password is known.
await app.listen({ host: 'localhost', port }).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(
    `Port ${port} is taken. Stop what uses it, or choose another one: PORT=${port + 1} npm start`,
  );
  process.exit(1);
});

const { password, code, address } = app.runs.get().settings;
// `npm run dev` serves the pages itself, and says where.
const isAlone = !folder && !process.env['LOCAL_ADDRESS'];
const people = PEOPLE.filter(({ login }) => TO_START_WITH.includes(login)).map(
  ({ login, prenom, nom, about }) => `  ${login}  ${`${prenom} ${nom}`.padEnd(17)} ${about}`,
);
console.log(`
${isAlone ? 'The local back end' : 'The application'}: ${address}

Sign in with an identifier, the password ${password} and, where one is asked, the code ${code}:
${people.join('\n')}

The other savers, and how to play the back office: docs/savers.md
`);
