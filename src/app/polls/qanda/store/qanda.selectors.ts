import { createSelector } from '@ngrx/store';
import { searchCollection, sortByOrderSettings } from '@ui/lists/collections';
import { qandaFeature } from './qanda.reducer';

const { selectQandaListPageState, selectQandaModules, selectQandas } = qandaFeature;

const selectQandaModule = (moduleId: number) =>
  createSelector(selectQandaModules, (modules) => modules[moduleId]);

export const QandaSelectors = {
  selectQandaListPageState,
  selectQandaModule,
  selectFilteredSortedQandas: (moduleId: number) =>
    createSelector(
      selectQandaModule(moduleId),
      selectQandas,
      selectQandaListPageState,
      (module, qandas, { searchTerm }) => {
        if (!module) return undefined;
        const listed = qandas.filter(({ id }) => module.display !== 'specific' || module.qandas.includes(id));
        const found = searchCollection(listed, searchTerm, ['name']);
        return sortByOrderSettings(found, module.qanda_ordering, module.qandas);
      },
    ),
};
