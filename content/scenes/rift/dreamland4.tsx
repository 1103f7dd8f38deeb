import { frames } from "#builder/art/names";
import { Btn, IconRoom, OnDark, Ribbon, Sign, Small } from "#kit";

/** What a floor has brought. */
export default (
  <scene width={750} height={620} pin={{ centerX: 0, centerY: 0 }}>
    <Sign kind="rays" x={95} y={-160} width={560} height={560} alpha={0.85} />
    <picture {...frames.band} x={-10} y={80} width={770} height={430} mouse />
    <Ribbon title="本层收获" x={165} y={56} />
    <OnDark text="梦里捡到的，醒来也还在" y={152} width={750} align="center" />
    <list
      var="listRwds"
      y={194}
      width={4 * 134 + 3 * 12}
      height={2 * 134 + 6}
      spaceX={12}
      spaceY={6}
      scroll="vertical"
      pin={{ centerX: 0 }}
      cell={
        <control is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.ItemGetBox" width={134} height={134}>
          <IconRoom name="imgIcon" x={14} y={0} anchorX={0.5} anchorY={0.5} />
          <Small name="labName" y={110} width={134} height={24} align="center" sample={{ text: "升星砂" }} />
        </control>
      }
    />
    <Btn var="btnConfirm" label="继 续" x={280} y={506} />
  </scene>
);
