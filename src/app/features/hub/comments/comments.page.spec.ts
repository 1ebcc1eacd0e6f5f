import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../../test/core';
import { Comments, type CommentsParams } from './comments.page';

const comment = { id: 1, comment: 'Hello', commentedBy: { displayName: 'Ida' }, commentedOn: '2 days ago', canDelete: true };

async function open(params: CommentsParams) {
  const { http } = await signedInTestBed();
  http.on('getAllComments', { data: JSON.stringify({ dataList: [comment], totalCount: 1 }) });
  http.on('/employees', { data: JSON.stringify({ content: [] }) });
  http.on('tagUsers', { data: '[]' });
  const fixture = TestBed.createComponent(Comments);
  fixture.componentRef.setInput('params', params);
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('2 days ago'));
  return { http, page: fixture.nativeElement as HTMLElement };
}

it("offers a mission's members for tagging", async () => {
  const { http } = await open({ threadId: 5, pageInfo: 'missionHub', missionId: 9 });
  expect(http.sent('/v1/mission/9/employees')).toHaveLength(1);
  expect(http.sent('/tagUsers/threadId/5')).toHaveLength(0);
});

it('only shows the comments of a mission that is over', async () => {
  const { page } = await open({ threadId: 5, pageInfo: 'missionHub', missionId: 9, disableAction: true });
  const parts = page.querySelectorAll('#commentsMsg_0, #deleteCommentButton, #commentsSendIcon');
  expect([...parts].map(({ id }) => id)).toEqual(['commentsMsg_0']);
});
