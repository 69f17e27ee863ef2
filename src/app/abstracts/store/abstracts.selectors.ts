/*
 * Gathers the feature's selectors and adds the open poster's title, which is undefined until its
 * submission has loaded.
 */
import { createSelector } from '@ngrx/store';
import { abstractsFeature } from './abstracts.reducer';

const { selectModule, selectList, selectDetail } = abstractsFeature;

export const AbstractsSelectors = {
  selectModule,
  selectList,
  selectDetail,
  selectTitle: createSelector(selectDetail, ({ submission }) => submission?.title),
};
