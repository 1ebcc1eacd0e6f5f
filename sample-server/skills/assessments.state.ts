/*
 * Holds the catalogue of assessments and, for each world, the invitations to them. An invitation
 * begins with `invite` and gains its report in `finish`. Both catalogues share one space of slugs,
 * because an invitation is looked up by person and slug alone.
 */
import { files, type KeptFile } from '../shared/files';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { found, state, type World } from '../shared/world';

export const tests = [
  { skillName: 'User research', name: 'Structured thinking', slug: 'structured-thinking', duration: 30 },
  { skillName: 'Technical writing', name: 'Writing for people', slug: 'writing-for-people', duration: 45 },
  { skillName: 'Data analysis', name: 'Reading data', slug: 'reading-data', duration: 40 },
];

export const behavioural = [
  { name: 'How you work with others', slug: 'working-with-others' },
  { name: 'How you decide under pressure', slug: 'deciding-under-pressure' },
];

interface Invitation {
  person: SamplePerson;
  slug: string;
  name: string;
  code: string;
  /** There once the assessment has been taken. */
  report?: KeptFile;
}

export const invitations = state((): Invitation[] => []);

/**
 * People are compared by identity, so the person has to come from the same world.
 */
export const invitationOf = (world: World, person: SamplePerson, slug: string) =>
  invitations(world).find(one => one.person === person && one.slug === slug);

/** Whoever has an invitation already gets its mail again. */
export function invite(world: World, person: SamplePerson, slug: string): Invitation {
  // A slug that neither list has is refused with 404 before anything is stored or mailed.
  const { name } = found([...tests, ...behavioural].find(one => one.slug === slug));
  // One invitation per person and slug: a second call finds the first and its code. An id of
  // 100001 gives `HV-100001`.
  if (!invitationOf(world, person, slug)) invitations(world).push({ person, slug, name, code: `HV-${world.newId()}` });
  const invitation = invitationOf(world, person, slug)!;
  // What a seed has let happen was read and thrown away long ago.
  if (!world.setBack)
    world.mails.push({ to: person.email, subject: name, text: `Your activation code is ${invitation.code}.` });
  return invitation;
}

export function finish(world: World, invitation: Invitation) {
  const { name, person } = invitation;
  // Handing in again keeps the first report and stores no second file.
  invitation.report ??= files(world).keep({ docName: `${name}.pdf`, document: pdf([name, person.displayName, 'Passed']) });
}
