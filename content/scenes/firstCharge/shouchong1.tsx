/*
 * Switches one gift box between the amounts of its tabs, with the rewards and what is still to be
 * recharged. `btnCharge` and `btnGet` share the box below, and the second starts hidden, so they
 * are meant to be swapped, not shown together. The animation at the end refers to `boxGift` by
 * name, so renaming that box means changing `parts` too.
 */
import { money } from "#builder/art/names";
import { Btn, Choice, Dialog, Frame, IconCell, OnDark, RedDot, Tabs } from "#kit";

/**
 * Three tabs and two gaps fill it exactly: 3 * 182 + 2 * 12 = 570. The shaded strip is centred by
 * hand, 95 + 380 + 95.
 */
const width = 570;

/** Rewards for what is recharged today. */
export default (
  <Dialog title="每日首充" width={650} height={694}>
    <Tabs var="tabFCType" width={width} height={58} gap={12}>
      {["6元", "30元", "68元"].map((label, index) => (
        <Choice name={`item${index}`} label={label} width={182}>
          <RedDot name="tip" x={160} y={-4} />
        </Choice>
      ))}
    </Tabs>
    <box var="boxGift" width={width} height={400}>
      <picture skin="ui/fuli/di_meirishou.png" width={width} height={400} />
      <picture skin="ui/fuli/img_meirishou.png" x={(width - 240) / 2} y={10} width={240} height={200} />
      <list
        var="listRwds"
        y={216}
        height={106}
        width={3 * 106 + 28}
        spaceX={14}
        cell={<IconCell />}
        pin={{ centerX: 0 }}
      />
      <Frame
        kind="shade"
        x={95}
        y={338}
        width={380}
        height={44}
        direction="row"
        justify="center"
        align="center"
        gap={8}
      >
        <OnDark text="今日再充" />
        <picture var="imgYB" {...money.ingot} width={32} height={32} />
        <OnDark var="labYB" width={60} align="center" color="#ffd75e" sample={{ text: "60" }} />
        <OnDark text="即可领取" />
      </Frame>
    </box>
    <box width={190} height={68}>
      <Btn var="btnCharge" label="前往充值" />
      <Btn var="btnGet" label="领取" color="red" visible={false} />
      <RedDot var="imgTip" x={168} y={-4} />
    </box>
    <control is="game.acg.render.sysTools.comp.EntryAni" var="ani1" parts="boxGift" x={0} y={0} width={1} height={1} />
  </Dialog>
);
