import { edition } from '@core/config/build-config';
import { plainText } from '@core/display/display.rules';
import { inOwnWords } from '@core/dates/moments';
import type { EmployeeDetails } from '@core/records/employee';

/** One line of the card: its label, and one or more values. The ids are those of its elements. */
interface EmploymentFact {
  label: string;
  /** Does the translation variant have a word of its own for it? */
  hasVariant: boolean;
  values: string[];
  labelId: string;
  valueId: string;
}

/** What is known of somebody's employment, in the order in which it is shown. */
export function employmentFacts(employee: Partial<EmployeeDetails>): EmploymentFact[] {
  const isPylon = edition('PYLON', 'PYLON_UAE');
  const fact = (label: string, ids: string[], value: string | number | undefined, hasVariant = true): EmploymentFact => ({
    label,
    hasVariant,
    values: value ? [plainText(String(value))] : [],
    labelId: `empDetails${ids[0]}`,
    valueId: `empDetails${ids[1]}`,
  });
  const facts = [
    fact('dateOfJoining', ['DOJLbl', 'DOJVal'], inOwnWords(employee.joiningDate)),
    fact('employeeID', ['IDLbl', 'IDVal'], employee.employeeCode),
    fact('employementType', ['TypeLbl', 'TypeVal'], employee.employmentType, false),
    fact('eMail', ['EmailLbl', 'EmailVal'], employee.email),
    fact(
      'primarySupervisor',
      ['SupNameLbl', 'SupNameVal'],
      isPylon ? undefined : plainText(employee.primarySupervisor?.displayName),
    ),
    {
      ...fact('secondarySupervisor', ['SecSupervisorNameLbl', 'SecSupervisorName'], undefined),
      values: (employee.secSupervisorList ?? []).flatMap(supervisor => plainText(supervisor?.displayName) || []),
    },
    fact('verifier', ['PrimarySupNameLbl', 'PrimarySupNameVal'], plainText(employee.verifier?.displayName)),
    fact('grade', ['GradeLbl', 'GradeVal'], employee.jobGrade),
    fact('category', ['CatLbl', 'CatVal'], employee.jobCategory),
    fact(isPylon ? 'userState' : 'orgUnit', ['OrgLbl', 'OrgBtn'], employee.organizationName, !isPylon),
  ];
  return facts.filter(({ values }) => values.length);
}
