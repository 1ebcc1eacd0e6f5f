import { TestBed } from '@angular/core/testing';
import type { Teammate } from '@core/clients/profileinfo.operations';
import type { EmployeeInfo } from '@core/records/employee';
import { Session } from '@core/server/session';
import { coreTestBed, loginRow } from '../../../test/core';
import type { SkillApprovalRequest } from './skills.operations';
import { SkillsProvider } from './skills.provider';

it('finds what somebody has sent, also under an employee code that the team does not know', async () => {
  const { http, dbAccess } = await coreTestBed();
  await dbAccess.saveLogin(loginRow(60));
  const session = TestBed.inject(Session);
  await session.restore();
  session.employee.set({ employeeUniqueKey: 'me', tenantType: 'ENTERPRISE' } as EmployeeInfo);
  const skills = [{ text: 'C++', score: 2 }];
  const request = { userID: 'u1', employeeCode: 'NEW-1', professionalQualification: { skills } } as SkillApprovalRequest;
  http.on('/getManagerReviews', { data: JSON.stringify([request]) });
  const team = [{ employeeId: 1, employeeCode: 'OLD-1', employeeUniqueKey: 'u1' }] as Teammate[];
  expect(await TestBed.inject(SkillsProvider).getWaiting(request, team)).toEqual(skills);
});
