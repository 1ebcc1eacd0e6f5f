import type { JdParseRequest, ParsedJob } from '../../src/app/features/jobs/jobs.operations';
import { Refusal } from '../shared/world';
import { askedBy, places, roles, skillNames } from '../shared/career/catalogue';

const namedIn = (text: string, names: string[]) => names.filter(name => text.toLowerCase().includes(name.toLowerCase()));

/** Finds what the catalogue knows. Without a known role, the first line is the title. */
export function parseText(text: string): ParsedJob & { location?: string } {
  const [role] = namedIn(text, Object.keys(roles)).sort((a, b) => b.length - a.length);
  const title = role ?? text.trim().split('\n')[0].slice(0, 80);
  const required = namedIn(text, skillNames);
  return {
    job_titles: title,
    location: namedIn(text, places)[0],
    requiredSkills: required.map(skillName => ({ skillName })),
    expectedSkills: Object.keys(askedBy(title)).flatMap(skill => (required.includes(skill) ? [] : { skill })),
  };
}

/** Of a document it reads the lines that a plain PDF shows; of a link, the words at the end of its path. */
export function parseSource(request: JdParseRequest): ParsedJob {
  const text = request.JobOrderFormat === 'FILE' ? linesOf(request) : request.jobURL.split('/').at(-1)!.replaceAll('-', ' ');
  if (!text.trim()) throw new Refusal(422, 'No job description could be read from this');
  const { location, ...parsed } = parseText(text);
  return { ...parsed, jobDescription: text, location: location ? [{ city: location }] : [] };
}

const linesOf = ({ JobOrderBase64Format }: { JobOrderBase64Format: string }) =>
  Array.from(
    Buffer.from(JobOrderBase64Format, 'base64')
      .toString('latin1')
      .matchAll(/\(([^()\n]*)\) Tj/g),
    ([, line]) => line,
  ).join('\n');
