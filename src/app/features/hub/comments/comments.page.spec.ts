import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../../test/core';
import { Comments, type CommentsParams } from './comments.page';

const comment = { id: 1, comment: 'Hello', commentedBy: { displayName: 'Ida' }, commentedOn: '2 days ago', canDelete: true };

const older = { ...comment, id: 2, commentedOn: String(Date.parse('2020-05-04T12:00')) };

async function open(params: CommentsParams, dataList = [comment, older]) {
  const { http } = await signedInTestBed();
  http.on('getAllComments', { data: JSON.stringify({ dataList, totalCount: dataList.length }) });
  http.on('/employees', { data: JSON.stringify({ content: [] }) });
  http.on('tagUsers', { data: '[]' });
  const fixture = TestBed.createComponent(Comments);
  fixture.componentRef.setInput('params', params);
  await vi.waitFor(() => expect(fixture.nativeElement.textContent).toContain('2 days ago'));
  return { http, page: fixture.nativeElement as HTMLElement };
}

it('tells when something was said, also where the server writes that as a text', async () => {
  const { page } = await open({ threadId: 5 });
  expect(page.querySelector('#commentsMsgDate_0')?.textContent).toBe('04 May 2020');
});

it.each(['&lt;b&gt;Fill in&lt;/b&gt; &amp;lt;name&gt;', '<b>Fill in</b> &lt;name>'])(
  'shows a comment as it was typed, encoded or not: %s',
  async text => {
    const { page } = await open({ threadId: 5 }, [{ ...comment, comment: text }]);
    expect(page.querySelector('#commentsMsg_0')?.textContent).toBe('Fill in <name>');
  },
);

it("offers a mission's members for tagging", async () => {
  const { http } = await open({ threadId: 5, pageInfo: 'missionHub', missionId: 9 });
  expect(http.sent('/v1/mission/9/employees')).toHaveLength(1);
  expect(http.sent('/tagUsers/threadId/5')).toHaveLength(0);
});

it('only shows the comments of a mission that is over', async () => {
  const { page } = await open({ threadId: 5, pageInfo: 'missionHub', missionId: 9, disableAction: true });
  const parts = page.querySelectorAll('[id^=commentsMsg_], #deleteCommentButton, #commentsSendIcon');
  expect([...parts].map(({ id }) => id)).toEqual(['commentsMsg_0', 'commentsMsg_1']);
});
