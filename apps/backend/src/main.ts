import { createBackEnd } from './server';

const port = Number(process.env['PORT'] ?? 4300);
const app = await createBackEnd();
// Nobody but this machine: the savers are invented and their password is known.
await app.listen({ host: 'localhost', port });
console.log(`Local back end: http://localhost:${port}`);
