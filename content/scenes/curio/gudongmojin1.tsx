import { colors } from "#builder/art/palette";
import { Dialog, Frame, IconRoom, Small } from "#kit";
import { ShapeTabs } from "./_shapes";

/** All curios that there are. */
export default (
  <Dialog title="古董图鉴" width={690} height={900}>
    <ShapeTabs shapes={[1, 3, 2, 4]} />
    <Frame kind="tray" width={630} height={680}>
      <list
        var="listCurio"
        x={24}
        y={22}
        width={590}
        height={636}
        repeatX={5}
        spaceX={13}
        spaceY={10}
        scroll="vertical"
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCell" width={106} height={142}>
            <IconRoom x={0} y={0} />
            <Small name="name" y={110} width={106} align="center" color={colors.text} sample={{ text: "炎·虎符" }} />
          </control>
        }
      />
    </Frame>
  </Dialog>
);
