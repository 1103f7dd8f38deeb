import { cells, farm } from "../art/names";
import type { Common } from "./elements";

// Parts of the farm's screens.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.farm";

type SeedCellProps = Common & {
  size: number;
  /** The class of the cell, and whether the name of the quality stands below. */
  is?: string;
  named?: boolean;
};

/** A seed in the frame of its quality. */
export const SeedCell = ({ size, is = "SeedCell", named, ...props }: SeedCellProps) => (
  <control is={`${screens}.${is}`} width={size} height={named ? size + 34 : size} mouse {...props}>
    <picture name="ctn" width={size} height={size} sample={{ skin: cells.item[2].skin }} />
    <icon
      name="icon"
      x={size * 0.09}
      y={size * 0.08}
      width={size * 0.82}
      height={size * 0.82}
      sample={{ skin: "icon/crop_3.png" }}
    />
    {named && (
      <picture
        name="imgQua"
        x={(size - 78) / 2}
        y={size + 2}
        width={78}
        height={30}
        sample={{ skin: farm.qualities[2].skin }}
      />
    )}
  </control>
);
