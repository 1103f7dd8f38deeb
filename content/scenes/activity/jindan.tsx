/*
 * Lays out a full-screen page for smashing eggs: rewards on top, a phase reward and the stock of
 * hammers below them, a point for effects, and two smash buttons. Both buttons come from one
 * component that builds its var names from kind, so names such as btnOne or labTen1 appear nowhere
 * in full. The main box is centred vertically, while the smash buttons and the back button are
 * pinned to the bottom and keep their distance from that edge on taller screens. boxEff takes no
 * mouse input, so what is played there does not catch taps.
 */
import { colors, fonts } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, IconCell, IconRoom, Mark, OnDark, RedDot, Strong } from "#kit";

/**
 * The value of kind goes straight into the var names: "One" yields boxOne, imgOne, labOne, labOne1
 * and btnOne, so renaming it renames those fields for the code that uses them. Only "One" also
 * gets labFree, which covers the whole 180 wide strip of the count; when it is shown, the icon and
 * both numbers must be hidden or they overlap. Without a color, Btn receives undefined. The
 * remaining props are spread last on the outer box and can therefore override its size.
 */
type SmashProps = Common & { kind: "One" | "Ten"; label: string; color?: "green" };

/** A smash and the hammers that it takes. */
const Smash = ({ kind, label, color, ...props }: SmashProps) => (
  <box width={250} height={136} mouseThrough {...props}>
    <box var={`box${kind}`} x={35} width={180} height={46} mouseThrough>
      <Frame kind="row" width={180} height={46} />
      <icon var={`img${kind}`} x={22} y={3} width={40} height={40} sample={{ resID: "702009.png" }} />
      <Strong var={`lab${kind}`} x={62} width={56} height={46} align="right" valign="middle" sample={{ text: "12" }} />
      <Strong var={`lab${kind}1`} x={120} width={50} height={46} valign="middle" sample={{ text: "/10" }} />
      {kind === "One" && (
        <Strong
          var="labFree"
          text="免费"
          width={180}
          height={46}
          align="center"
          valign="middle"
          color={colors.good}
          visible={false}
        />
      )}
    </box>
    <Btn var={`btn${kind}`} label={label} color={color} x={15} y={54} width={220} height={78} />
  </box>
);

/** Golden eggs in a nest, on a sunny morning. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/choujiang/bg_zajindan.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin="ui/choujiang/tx_zajindan.png" x={125} y={22} width={500} height={120} />
      <Mark kind="help" var="btnIntro" x={24} y={152} />
      <Frame kind="shade" x={458} y={152} width={270} height={44} />
      <OnDark
        var="labTime"
        x={458}
        y={152}
        width={270}
        height={44}
        align="center"
        valign="middle"
        color={colors.gold}
        sample={{ text: "6天11小时" }}
      />
      <Frame kind="shade" x={75} y={212} width={600} height={130} />
      <list
        var="listRwd"
        y={224}
        width={580}
        height={106}
        spaceX={10}
        scroll=""
        cell={<IconCell />}
        pin={{ centerX: 0 }}
      />
      <box x={22} y={362} width={300} height={106} mouseThrough>
        <box var="imgIcon" width={106} height={106} mouse>
          <IconRoom x={0} y={0} />
          <RedDot var="imgTipPhase" x={84} y={-6} zOrder={1} />
        </box>
        <OnDark text="累计砸蛋" x={120} y={18} color={colors.gold} font={fonts.title} fontSize={26} />
        <OnDark var="labPro" x={120} y={58} sample={{ text: "3/5" }} />
      </box>
      <Frame kind="shade" x={508} y={384} width={220} height={54} />
      <icon var="imgItem" x={516} y={389} width={44} height={44} sample={{ resID: "702009.png" }} />
      <OnDark
        var="labItem"
        x={564}
        y={384}
        width={90}
        height={54}
        align="center"
        valign="middle"
        sample={{ text: "12" }}
      />
      <Mark kind="plus" var="btnAdd" x={672} y={390}>
        <RedDot var="imgTip" x={26} y={-8} />
      </Mark>
      <box var="boxEff" x={375} y={735} width={1} height={1} mouseEnabled={false} />
    </box>
    <box y={1024} width={750} height={150} mouseThrough pin={{ bottom: 160 }}>
      <Smash x={110} kind="One" label="砸一次" color="green" />
      <Smash x={390} kind="Ten" label="砸十次" />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
