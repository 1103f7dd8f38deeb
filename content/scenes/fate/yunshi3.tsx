import { Dialog, Frame, Sign } from "#kit";
import { FateCell, StarLevel } from "../_fates";

/** All fates that there are. */
export default (
  <Dialog title="群星图谱" width={690} height={980}>
    <Frame kind="tray" width={618} height={800}>
      <list
        var="FateList"
        x={24}
        y={20}
        width={570}
        height={760}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        cell={
          <FateCell is="FateLibrary.FateLibraryCell">
            <StarLevel />
          </FateCell>
        }
      />
    </Frame>
    <Sign kind="more" var="imgTipDown" x={323} y={900} visible={false} />
  </Dialog>
);
