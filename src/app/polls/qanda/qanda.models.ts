import { OrderSettings } from '@ui/lists/collections';

export interface QandaModuleData {
  id: number;
  /** With "specific" only the boards in `qandas` are listed. */
  display: string;
  /** Also their custom order. */
  qandas: number[];
  qanda_ordering: OrderSettings | null;
}

export const QandaRouteParam = { qandaId: 'qandaId' } as const;
