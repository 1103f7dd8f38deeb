/*
 * Shows a boss on a page of the altar, which brings the background, the title, the help button and
 * the way back. The boss model has an empty box of one pixel as its place, scaled by 1.9, so
 * whatever is put there grows from that point. Skills run down the left edge, while rewards, two
 * facts and the buttons share a box from 842 to 1232, just above the back button. Fact hangs the
 * words on the number, so both move together, and takes no y, which is why each one sits in a box
 * of its own.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, OnDark, RedDot, SkillCell } from "#kit";
import { AltarPage, screens } from "./_altar";

/**
 * A reward with a picture for its type over the corner; that picture ignores the mouse, so it does
 * not keep touches from the item. The list has one row of 116, which the height of 112 must fit.
 * Six rewards with gaps of 6 take 678 of its 690, and more are reached by scrolling sideways.
 */
const reward = (
  <control is={`${screens}.wargod.boss.BossRwdCell`} width={108} height={112}>
    <IconRoom x={1} y={2} />
    <picture name="type" x={0} y={0} mouseEnabled={false} sample={{ skin: "ui/baseUI/img_tzjb.png" }} />
  </control>
);

/** A number with the words before it. */
const Fact = ({ name, type, text, value }: { name: string; type: string; text: string; value: string }) => (
  <OnDark var={name} x={380} width={200} height={32} color={colors.gold} sample={{ text: value }}>
    <OnDark var={type} text={text} x={-210} width={204} height={32} align="right" />
  </OnDark>
);

/** The cave in which Chiyou is chained. */
export default (
  <AltarPage picture="ui/boss/bg_chiyou.jpg" title="蚩尤封印">
    <box x={0} y={0} width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxModel" x={375} y={770} width={1} height={1} scale={1.9} />
      <row x={275} y={118} width={200} height={44} gap={4} justify="center">
        <OnDark text="等级：" font={fonts.title} fontSize={30} />
        <OnDark var="labLev" width={50} font={fonts.title} fontSize={30} color={colors.gold} sample={{ text: "1" }} />
      </row>
      <list
        var="listSkill"
        x={24}
        y={200}
        width={84}
        height={560}
        repeatX={1}
        spaceY={10}
        cell={<SkillCell size={84} />}
      />

      <box x={0} y={842} width={750} height={390} mouseThrough>
        <Frame kind="shade" x={16} y={0} width={718} height={166}>
          <OnDark text="奖励预览" x={0} y={8} width={718} align="center" fontSize={sizes.small} color={colors.gold} />
          <box x={0} y={42} width={718} height={116}>
            <list
              var="listRwd"
              width={690}
              height={116}
              repeatY={1}
              spaceX={6}
              scroll="horizontal"
              cell={reward}
              pin={{ centerX: 0 }}
            />
          </box>
        </Frame>
        <box x={0} y={182} width={750} height={32} mouseThrough>
          <Fact name="labTime" type="labTimeType" text="限制封印：" value="11:42:10" />
        </box>
        <box x={0} y={214} width={750} height={32} mouseThrough>
          <Fact name="labCount" type="labCountType" text="封印次数：" value="5" />
        </box>
        <Btn var="btnChlg" label="试炼挑战" color="red" size="wide" x={240} y={258}>
          <RedDot var="imgTip" x={244} y={-6} />
        </Btn>
        <Btn var="btnReport" label="战 报" color="blue" size="small" x={572} y={272} />
        <Btn var="btnFormat" label="布 阵" color="blue" size="small" x={54} y={272} />
      </box>
    </box>
  </AltarPage>
);
