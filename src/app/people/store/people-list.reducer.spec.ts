/*
 * Checks the list through its reducer and selectors alone, without effects or server. Each case
 * opens page 0 with the people 1 and 2, replays scrolling as pairs of actions, and looks at who is
 * left and whether more can follow.
 */
import { Action } from '@ngrx/store';
import { Person } from '@people/people.models';
import { ListSide } from '@ui/lists/list.models';
import { PeopleApiActions } from './people-api.actions';
import { PeopleListActions } from './people-list.actions';
import { peopleListFeature as list } from './people-list.reducer';

/**
 * Leaving next out means that more pages follow. Only an explicit null ends the list, as a default
 * doesn't replace null.
 */
const pageOf = (ids: number[], next: string | null = 'more') => ({
  results: ids.map((id) => ({ id }) as Person),
  next,
});

const scrolled = (position: ListSide, page: number, ids: number[], next?: null): Action[] => [
  PeopleListActions.scrollTo({ position }),
  PeopleApiActions.fetchPaginationSuccess({ position, page, paginatedResponse: pageOf(ids, next) }),
];

function after(...actions: Action[][]) {
  const opening = [
    PeopleListActions.enterPage({ moduleId: 3, page: 0 }),
    PeopleApiActions.fetchListSuccess({
      page: 0,
      module: { module: 3, show_grid_view: false },
      paginatedResponse: pageOf([1, 2]),
    }),
  ];
  // The undefined start makes the reducer begin from its own initial state.
  const state = { peopleList: [...opening, ...actions.flat()].reduce(list.reducer, undefined!) };
  return {
    ids: list.selectPeople(state).map(({ id }) => id),
    hasMore: !list.selectScrollBottomDisabled(state),
  };
}

describe('the list of people', () => {
  it('shows once whom two pages list, until neither is held', () => {
    const shifted = scrolled('bottom', 1, [2, 3]);
    expect(after(shifted).ids).toEqual([1, 2, 3]);
    // Page 3 pushes out page 0 and person 1 with it. Person 2 stays, being on page 1 too.
    expect(after(shifted, scrolled('bottom', 2, [4]), scrolled('bottom', 3, [5])).ids).toEqual([2, 3, 4, 5]);
  });

  it('ends where the last page that it holds ends', () => {
    const toEnd = [scrolled('bottom', 1, [3]), scrolled('bottom', 2, [4]), scrolled('bottom', 3, [5], null)];
    const failedAbove = [
      PeopleListActions.scrollTo({ position: 'top' }),
      PeopleApiActions.fetchPaginationFailure({ error: undefined! }),
    ];
    expect(after(...toEnd, failedAbove)).toEqual({ ids: [3, 4, 5], hasMore: false });
    // Page 0 comes back and page 3 goes, so the end is now that of page 2, which has more after
    // it.
    expect(after(...toEnd, scrolled('top', 0, [1, 2]))).toEqual({ ids: [1, 2, 3, 4], hasMore: true });
    // A page without people ends the list, even though its next says otherwise.
    expect(after(scrolled('bottom', 1, [])).hasMore).toBe(false);
  });
});
