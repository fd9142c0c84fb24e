import {
  SkeletonBar,
  SkeletonCard,
  SkeletonCircle,
  SkeletonFormPage,
  SkeletonGrid,
  SkeletonListPage,
  SkeletonRow,
} from '../../../src/ui/skeletons';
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
    <Sample key={name} name={name}>
      <Shape />
    </Sample>
  ));
