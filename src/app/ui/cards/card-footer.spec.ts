import { TestBed } from '@angular/core/testing';
import { signedInTestBed } from '../../../test/core';
import { CardFooter } from './card-footer';

it('counts on from a number that came as a text, and says nothing of none', async () => {
  const { http } = await signedInTestBed();
  http.on('/like/threadId/5', { data: 'true' });
  const fixture = TestBed.createComponent(CardFooter);
  const counts = { likeCount: '3', commentsCount: '0', shareCount: '0' };
  fixture.componentRef.setInput('thread', { id: 5, actionList: ['LIKE', 'COMMENT', 'SHARE'], canComment: true, ...counts });
  fixture.componentRef.setInput('headingId', 'heading_5');
  await fixture.whenStable();
  const footer: HTMLElement = fixture.nativeElement;
  footer.querySelector<HTMLElement>('[name=Like_Widget]')!.click();
  await vi.waitFor(() => expect(footer.querySelector('.counts')!.textContent!.trim()).toMatch(/^4\s/));
  expect(footer.querySelectorAll('.counts > *')).toHaveLength(1);
});
