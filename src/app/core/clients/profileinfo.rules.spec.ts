import { companyFilter, employeeFilter } from './profileinfo.rules';

const told = {
  nameOrCodeOrEmail: '',
  employeeCodes: [],
  excludedEmployeeCodes: [],
  includeEmpIds: [],
  excludeEmpIds: [],
  gradeIds: [],
  mgrLevelIds: [],
  designationIds: [],
  categoryIds: [],
  includeOrgIds: [],
  excludeOrgIds: [],
  supervisorIds: [],
  primarySupervisorIds: [],
  primarySupervisorNameOrCode: null,
  primarySupervisorCods: [],
  employeeStatus: null,
  employeesWithOutSupervisor: null,
  scorecardStates: null,
  memberShipState: null,
  programId: null,
  pageSize: 10,
  page: 1,
  fetchSupervisorLevels: 0,
};

it('names every filter of a search, and in the whole company some more', () => {
  expect(employeeFilter(' ')).toEqual(told);
  expect(companyFilter('Ada', 2)).toEqual({
    ...told,
    nameOrCodeOrEmail: 'Ada',
    page: 2,
    positionIds: [],
    payBasisIds: [],
    nationalityGroupIds: [],
    staffCategoryIds: [],
    workingSpecialtyIds: [],
    entityIds: [],
  });
});
