import { frames, titles } from "#builder/art/names";
import { Mark, Ribbon, Sign } from "#kit";

const width = 650;

/** All that came into the treasury and went out of it. The window is as high as its days need. */
export default (
  <scene width={width} height={470} pin={{ centerX: 0, centerY: 0 }}>
    <picture var="backGround" {...frames.tip} x={0} y={0} width={width} height={470} mouse />
    <Ribbon title="宝库记录" x={(width - titles.ribbon.width) / 2} y={-18} />
    <panel var="panelLogs" x={34} y={92} width={582} height={223} scroll="vertical">
      <vbox var="vBox" x={0} y={0} width={582} space={12} />
    </panel>
    <Sign kind="more" var="imgArrow" visible={false} pin={{ centerX: 0, bottom: 20 }} />
    <Mark kind="close" var="btnClose" x={width - 58} y={-12} />
  </scene>
);
