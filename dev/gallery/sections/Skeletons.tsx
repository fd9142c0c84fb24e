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

const SHAPES = {
  SkeletonBar,
  SkeletonCircle,
  SkeletonRow,
  SkeletonCard,
  SkeletonListPage,
  SkeletonFormPage,
  SkeletonGrid,
};

export const Skeletons = () =>
  Object.entries(SHAPES).map(([name, Shape]) => (
    <Sample key={name} name={name} style={PAGE_WIDE}>
      <Shape />
    </Sample>
  ));

/** Some of them are whole pages and count on the window's full width. */
const PAGE_WIDE = { marginHorizontal: -16 };
