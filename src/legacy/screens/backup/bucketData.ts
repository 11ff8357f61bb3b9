/*
 * Fixes the order of the priority columns and gives each its title, subtitle and header colour.
 * The order is that in which the enum declares its members, so reordering the enum reorders the
 * columns. The texts are looked up once, when the module loads.
 */
import { PaletteTavelin } from '@/legacy/components/theme';
import { SpaceOffGridPriority } from '@/store/enums';
import { buildTranslate } from '@/texts/legacy';

const translate = buildTranslate('common.backupPriorities');

/** The columns, from left to right. */
export const PriorityArray = Object.values(SpaceOffGridPriority);

/**
 * `satisfies` makes a priority without an entry a type error, while `as const` keeps the exact
 * value types.
 */
export const BucketData = {
  HIGH: {
    title: translate('mustHave.title'),
    subtitle: translate('mustHave.description'),
    headerColor: PaletteTavelin.green100,
  },
  LOW: {
    title: translate('niceHave.title'),
    subtitle: translate('niceHave.description'),
    headerColor: PaletteTavelin.orange300,
  },
  NON_ESSENTIAL: {
    title: translate('notEssential.title'),
    subtitle: translate('notEssential.description'),
    headerColor: PaletteTavelin.red100,
  },
} as const satisfies Record<SpaceOffGridPriority, object>;
