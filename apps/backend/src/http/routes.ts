import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { PathValues } from '@zuv/utils/api-path';
import { Fields, Query } from './fields';
import { Refusal } from './refusal';
import { ofSaver } from '../run/memory';
import type { Run } from '../run/run';
import type { Saver } from '../savers/saver';
import { terse } from './terse';
import { type Permission, SESSION_COOKIE, type Session } from '../run/session';

type Params<Path extends string> = (PathValues<Path> extends [infer Values]
  ? { readonly [Name in keyof Values]: string }
  : unknown) &
  (Path extends `${string}*` ? { readonly '*': string } : unknown);

/** One request, as a route reads it. */
export interface Call<Path extends string = string> {
  readonly run: Run;
  /** The savers' day, "yyyy-MM-dd". */
  readonly today: string;
  readonly params: Params<Path>;
  readonly query: Query;
  readonly body: Fields;
  readonly request: FastifyRequest;
  readonly reply: FastifyReply;
}

/** A request under "/api/": somebody is signed in. */
export interface SaverCall<Path extends string = string> extends Call<Path> {
  readonly session: Session;
  readonly saver: Saver;
  /** Refuses an adviser who lacks this right. */
  needs(permission: Permission): void;
  /** A request that comes again, word for word, is not carried out again: it gets the answer to this one. */
  onlyOnce(): void;
}

/** An answer that is no JSON: a page, a picture, a document. */
export class Content {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
  ) {}
}

/** Gives what is sent as JSON; undefined is a 204 without a body. An error is a thrown `Refusal`. */
type Answer<TheCall> = (call: TheCall) => unknown;
type CallOf<Path extends string> = Path extends `/api/${string}` ? SaverCall<Path> : Call<Path>;
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** Registers the routes of a domain. A path under "/api/" is answered only to whom is signed in. */
export class Routes {
  constructor(private readonly app: FastifyInstance) {}

  get<Path extends string>(path: Path, answer: Answer<CallOf<Path>>): void {
    this.guarded('GET', path, answer);
  }

  post<Path extends string>(path: Path, answer: Answer<CallOf<Path>>): void {
    this.guarded('POST', path, answer);
  }

  put<Path extends string>(path: Path, answer: Answer<CallOf<Path>>): void {
    this.guarded('PUT', path, answer);
  }

  delete<Path extends string>(path: Path, answer: Answer<CallOf<Path>>): void {
    this.guarded('DELETE', path, answer);
  }

  /** The few routes under "/api/" that also answer without a session. */
  open<Path extends string>(method: Method, path: Path, answer: Answer<Call<Path>>): void {
    this.app.route({
      method,
      url: path,
      handler: async (request, reply) => send(reply, await answer(callOf<Path>(request, reply))),
    });
  }

  private guarded<Path extends string>(method: Method, path: Path, answer: Answer<CallOf<Path>>): void {
    this.open(method, path, async call => {
      if (!path.startsWith('/api/')) return answer(call as CallOf<Path>);
      const own = signedIn(call);
      const given = await answerOnce(own, answer as Answer<SaverCall<Path>>);
      return own.saver.isTerse && !(given instanceof Content) ? terse(given) : given;
    });
  }
}

const firstAnswers = ofSaver(() => new Map<string, unknown>());

function answerOnce<Path extends string>(call: SaverCall<Path>, answer: Answer<SaverCall<Path>>): unknown {
  const { method, url, body } = call.request;
  const known = firstAnswers(call);
  const request = JSON.stringify([method, url, body]);
  if (known.has(request)) return known.get(request);
  let isOnly = false;
  const given = answer({ ...call, onlyOnce: () => (isOnly = true) });
  if (isOnly) known.set(request, given);
  return given;
}

function callOf<Path extends string>(request: FastifyRequest, reply: FastifyReply): Call<Path> {
  const run = request.run;
  return {
    run,
    today: run.today,
    params: request.params as Params<Path>,
    query: new Query(request.query),
    body: new Fields(request.body),
    request,
    reply,
  };
}

/** The session of a request, lengthened; null when nobody is signed in. */
export function sessionOf({ run, request }: Pick<Call, 'run' | 'request'>): Session | null {
  return run.sessions.use(request.cookies[SESSION_COOKIE]);
}

function signedIn<Path extends string>(call: Call<Path>): SaverCall<Path> {
  const session = sessionOf(call);
  const saver = session && call.run.saver(session.login);
  if (!saver) throw new Refusal(401);
  return {
    ...call,
    session,
    saver,
    needs: permission => {
      if (!session.permissions.includes(permission)) throw new Refusal(403);
    },
    onlyOnce: () => undefined,
  };
}

function send(reply: FastifyReply, answer: unknown): FastifyReply {
  if (answer === undefined) return reply.code(204).send();
  if (answer instanceof Content) return reply.type(answer.type).send(answer.body);
  return reply.type('application/json; charset=utf-8').send(JSON.stringify(answer));
}
