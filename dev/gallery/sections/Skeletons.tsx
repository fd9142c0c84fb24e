/*
 * Shows the basic skeletons, each drawn without props.
 */
import {
  SkeletonBar,
  SkeletonCard,
  SkeletonCircle,
  SkeletonFormPage,
  SkeletonGrid,
  SkeletonListPage,
  SkeletonRow,
} from '@/ui/skeletons/skeletons';
import { Sample } from '../Sample';

/**
 * The shorthand keys become the sample names.
 */
const SHAPES = {
  SkeletonBar,
  SkeletonCircle,
  SkeletonRow,
  SkeletonCard,
  SkeletonListPage,
  SkeletonFormPage,
  SkeletonGrid,
};

/**
 * PAGE_WIDE is declared further down, which works because this function runs after the module has
 * loaded.
 */
export const Skeletons = () =>
  Object.entries(SHAPES).map(([name, Shape]) => (
    <Sample key={name} name={name} style={PAGE_WIDE}>
      <Shape />
    </Sample>
  ));

/** Some skeletons are whole pages and need the full window width. */
const PAGE_WIDE = { marginHorizontal: -16 };
