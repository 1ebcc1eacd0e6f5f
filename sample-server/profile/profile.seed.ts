/*
 * Fills the career records of the sample people with believable content. Everybody gets an
 * education, most also a summary and languages, and those who lead a team a certificate and a
 * mentoring note on top. The two early exits of the loop make these levels, so the order of the
 * blocks decides who gets what. All of it is derived from the person's own data, so each seeding
 * gives the same profiles.
 */
import { careerOf } from '../shared/career/career.state';
import { places } from '../shared/career/catalogue';
import type { SamplePerson } from '../shared/people';
import type { World } from '../shared/world';
import { languages, universities } from './resume';

const subjects: Record<string, string> = { Product: 'Design', People: 'Psychology', Operations: 'Engineering' };

const text = (value: string) => ({ text: value });
/**
 * The remainder of the id picks the entry, so a person keeps the same choice: id 7 with two
 * choices takes index 1, the second.
 */
const oneOf = (choices: string[], { id }: SamplePerson) => choices[id % choices.length];

/** Most have filled their career profile in. The employee who signs in still has that before him. */
export function seedProfiles(world: World) {
  for (const person of world.people) {
    const career = careerOf(world, person);
    // The joining date has to begin with a four-digit year, as the other dates are counted from
    // it. Joining in 2018 gives studies from October 2010 to July 2014.
    const started = Number(person.joiningDate.slice(0, 4));
    career.professionalQualification.education = [
      {
        degree: text(oneOf(['Bachelor', 'Master'], person)),
        major: [text(subjects[person.department] ?? 'Economics')],
        university: text(oneOf(universities, person)),
        location: text(
          oneOf(
            places.filter(place => place !== 'Remote'),
            person,
          ),
        ),
        startDate: text(`${started - 8}-10-01`),
        endDate: text(`${started - 4}-07-15`),
      },
    ];
    // Every fifth id stops here as well, so that some profiles have little more than an education.
    if (person === world.signIns.employee || person.id % 5 === 0) continue;

    const summary = `With Harbour & Vale since ${started}, today as ${person.designation}. Ask me anything about ${person.department}.`;
    career.professionalSummary = { summary };
    career.profile.languagesKnown = [
      { text: oneOf(languages.slice(1), person), profeciencyLevel: 'Native', color: 'success' },
      { text: 'English', profeciencyLevel: 'Fluent', color: 'primary' },
    ];
    // Somebody without a team has no leadership entries.
    if (!world.teamOf(person).length) continue;

    career.professionalQualification.certifications = [
      {
        course: text('Leading teams'),
        campus: text('Highland Business School'),
        startDate: text(`${started + 1}-03-01`),
        endDate: text(`${started + 1}-06-30`),
      },
    ];
    career.profile.otherDetails = [
      { name: 'Mentoring', description: 'Mentors two newcomers a year.', date: { month: 9, day: 1, year: started + 2 } },
    ];
  }
}
