import { Btn, Dialog, Frame, Strong } from "#kit";
import { InscriptionCell } from "./_inscriptions";

/** Every inscription that the player has; those on pages are grey. */
export default (
  <Dialog title="铭文背包" width={690} height={940}>
    <Frame kind="tray" width={618} height={690}>
      <list
        var="listGraph"
        x={24}
        y={20}
        width={570}
        height={650}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        cell={<InscriptionCell />}
      />
    </Frame>
    <row width={610} height={68} justify="between">
      <Strong var="labNum" sample={{ text: "36/200" }} />
      <Btn var="btnPreview" label="碑 林" color="green" />
    </row>
  </Dialog>
);
