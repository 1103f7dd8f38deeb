import { cells } from "#builder/art/names";
import type { Common } from "#builder/scenes/elements";
import { Frame, Strong } from "#kit";

const shape = 40;

/** Tabs for the shapes of curios by their pictures; a frame stands on the chosen one. */
export const ShapeTabs = ({ shapes, ...props }: Common & { shapes: readonly number[] }) => (
  <row gap={14} {...props}>
    {[0, ...shapes].map((picture, tab) => (
      <Frame kind="row" var={`imgTab${tab}`} width={96} height={64} mouse>
        {picture ? (
          <picture skin={`ui/baseUI/img_gdgg${picture}.png`} x={28} y={12} width={shape} height={shape} />
        ) : (
          <Strong text="全部" width={96} height={64} align="center" valign="middle" />
        )}
        {!tab && <picture var="selectBox3" {...cells.selected} x={-3} y={-3} width={102} height={70} />}
      </Frame>
    ))}
  </row>
);
