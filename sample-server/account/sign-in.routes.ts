import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { loginPaths as paths } from '../../src/app/features/account/login/login.paths';
import { addressOf, wantsOneTimePassword } from '../shared/addresses';
import type { SamplePerson } from '../shared/people';
import { answering, at } from '../shared/routes';
import { issueTokens } from '../shared/tokens';
import { Refusal } from '../shared/world';
import { authorisationRoutes } from './authorisation.routes';
import { signIns, takeCode } from './sign-in.state';
import { signUpRoutes } from './sign-up.routes';

/** The same for everybody, so that nobody has to look for the mail. */
const oneTimePassword = '123456';

/** Every way in. */
export function signInRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  server.get('/prod_mr/v1/users', request => {
    const person = request.world.byUsername(request.values.userId);
    if (!person) throw new Refusal(404, 'Unknown user');
    return addressOf(request, person.signIn?.oneTimePassword);
  });
  read(paths.authConfigList, request => ({
    mfaEnabled: String(wantsOneTimePassword(request)),
    authConfigResponse: signIns(request.world).ways,
  }));
  read(paths.otp, ({ world, values }) => {
    const person = world.byUsername(values.email);
    const text = `Your one-time password is ${oneTimePassword}. It is good for five minutes.`;
    if (person) world.mails.push({ to: person.email, subject: 'Your one-time password', text });
    return {};
  });
  post(paths.loginCount, ({ world }, { emailOrUserName }) => {
    const person = world.byUsername(emailOrUserName);
    return { data: signIns(world).refusals.get(person?.id ?? 0) ?? 0 };
  });

  const withPassword = (request: FastifyRequest, reply: FastifyReply) => {
    issueTokens(request.world, reply, checkPassword(request));
    return {};
  };
  server.post(at('/login'), withPassword);
  server.post(at(paths.ldap), withPassword);
  server.post(at(paths.customLogin), withPassword);
  server.post(at(paths.sso), (request, reply) => {
    const { code } = request.values;
    return code ? withCode(request, reply, code) : withPassword(request, reply);
  });
  server.post(at(paths.atlogin), (request, reply) => withCode(request, reply, (request.body as { token: string }).token));

  authorisationRoutes(server);
  signUpRoutes(server);
}

function withCode({ world }: FastifyRequest, reply: FastifyReply, code: string) {
  issueTokens(world, reply, takeCode(world, code));
  return {};
}

function checkPassword(request: FastifyRequest): SamplePerson {
  const { world, body } = request;
  const { username, password, otp } = body as { username: string; password: string; otp?: string };
  const { refusals } = signIns(world);
  const person = world.byUsername(username);
  if (person?.password !== password) {
    if (person) refusals.set(person.id, refusals.get(person.id)! + 1);
    throw new Refusal(401, 'BAD_CREDENTIALS');
  }
  if (wantsOneTimePassword(request) && otp !== oneTimePassword) throw new Refusal(401, 'invalidOtp');
  refusals.set(person.id, 0);
  return person;
}
