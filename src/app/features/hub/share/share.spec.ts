import { TestBed } from '@angular/core/testing';
import { DataAccess } from '@core/server/data-access';
import { Texts, type TextValues } from '@core/texts/texts';
import { nobody } from '@ui/people/selection.rules';
import { cardCopy } from './card-copy';
import { ShareProvider } from './share.provider';
import { shareRequest } from './share.rules';

const post = vi.fn();
const provider = () => {
  const t = (key: string, values: TextValues) => `${key} ${Object.values(values).join(' ')};`;
  TestBed.configureTestingModule({
    providers: [
      { provide: DataAccess, useValue: { post } },
      { provide: Texts, useValue: { t } },
    ],
  });
  return TestBed.inject(ShareProvider);
};

it.each([
  [1, 0, 'sharingTitle Eve;sharingTitleOneEmp &lt;Ann&gt;;'],
  [3, 2, 'sharingTitle Eve;sharingTitleMore &lt;Ann&gt; 2;sharingTitleAndGroup 2;'],
  [0, 2, 'sharingTitle Eve;sharingTitleGroup 2;'],
])('says with whom: %i people, %i groups', (people, groups, title) => {
  expect(provider().getShareTitle({ displayName: 'Eve' }, people, '<Ann>', groups)).toBe(title);
});

it('escapes a name once, also when it comes with entities', () => {
  expect(provider().getShareTitle({ displayName: 'O&#39;Neil & Co' }, 0, undefined, 0)).toBe(
    'sharingTitle O&#39;Neil &amp; Co;',
  );
});

it('keeps the addresses under which the phone has its pictures', () => {
  const copy = cardCopy('<img src="capacitor://localhost/a.png"><img src="blob:https://app/1"><img src="javascript:alert(1)">');
  expect(copy.querySelectorAll('img[src]')).toHaveLength(2);
});

it('sends a thread by its id and a widget by its picture', () => {
  const selection = {
    ...nobody,
    people: [{ id: 1 }, { employeeId: 2 }],
    all: { group: true as const },
    excludedGroups: [{ id: 9, name: 'Nine' }],
  };
  const common = {
    groupIds: [],
    employeeIds: [1, 2],
    excludeEmployeeIds: [],
    excludeGroupIds: [9],
    selectAll: false,
    selectAllFromTeam: false,
    selectAllGroups: true,
  };
  const thread = shareRequest(selection, ' Look ', { threadId: 7 });
  expect(thread).toEqual({ comment: 'Look', threadId: 7, ...common });
  const widget = shareRequest(selection, '', { sectionData: { id: 4 } });
  expect(widget).toEqual({ comment: '', pageSection: { id: 4 }, ...common });

  const shareProvider = provider();
  shareProvider.shareWidgetOrInsight(thread);
  expect(post).toHaveBeenLastCalledWith('/v1/mobileApp/scd/shareWidget', thread);
  shareProvider.shareWidgetOrInsight(widget);
  expect(post).toHaveBeenLastCalledWith('/v1/mobileApp/thumbnail/shareWidget', widget);
});

it('copies how a card looks, and nothing that acts', () => {
  const holder = document.createElement('div');
  holder.append(
    cardCopy(`
      <button id="open" class="tile" _ngcontent-ng-c12 onclick="alert(1)"><img src="assets/a.svg" onerror="alert(1)">See</button>
      <a href="javascript:alert(1)">there</a><script>alert(1)</script><iframe src="https://x.example"></iframe>
      <map-view onload="alert(1)"><svg><path d="M0 0"/></svg></map-view><div class="pollContainer">Vote</div>
      <ion-icon name="attach"></ion-icon><ion-icon></ion-icon>`),
  );
  expect(holder.querySelector('button.tile[_ngcontent-ng-c12] > img[src="assets/a.svg"]')).not.toBeNull();
  expect(holder.querySelector('map-view path')).not.toBeNull();
  expect(holder.querySelectorAll('ion-icon')).toHaveLength(1);
  expect(holder.innerHTML).not.toMatch(/alert|script|iframe|href|id=|Vote/);
});
