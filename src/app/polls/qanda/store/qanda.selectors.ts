import { createSelector } from '@ngrx/store';
import { searchCollection, sortByOrderSettings } from '@ui/lists/collections';
import { qandaFeature } from './qanda.reducer';

const { selectQandaListPageState, selectQandaModules, selectQandas } = qandaFeature;

export const QandaSelectors = {
  selectQandaListPageState,
  selectFilteredSortedQandas: (moduleId: number) =>
    createSelector(selectQandaModules, selectQandas, selectQandaListPageState, (modules, qandas, page) => {
      const module = modules[moduleId];
      if (!module) return undefined;
      const listed = qandas.filter(({ id }) => module.display !== 'specific' || module.qandas.includes(id));
      const found = searchCollection(listed, page?.searchTerm, ['name']);
      return sortByOrderSettings(found, module.qanda_ordering, module.qandas);
    }),
};
