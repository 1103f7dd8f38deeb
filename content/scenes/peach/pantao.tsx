/*
 * Lays out a garden with a peach tree, where effects and presses are kept apart. Each peach gets a
 * tiny box as an anchor that ignores the mouse, and a larger box with nothing in it that takes the
 * press. Both come from the same table of offsets, so they stay together when a peach is moved.
 * The map and the box that holds these points are both centred vertically, which keeps the peaches
 * on the picture when the height of the screen differs.
 */
import { colors } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, PlayerBar, RedDot } from "#kit";

/** Where each peach hangs, from the tree's foot. */
const peaches = [
  [-206, -330],
  [196, -318],
  [-96, -452],
  [112, -466],
  [4, -300],
] as const;
/**
 * The offsets of the peaches are added to this point, and negative y goes up. Slot 0 hangs at 375
 * - 206 = 169 and 966 - 330 = 636. The level-up effect follows the point too, but the smoke, the
 * bubble and the model have fixed places and must be moved by hand.
 */
const foot = { x: 375, y: 966 };
/**
 * Side of the square that takes a press, centred on the peach by taking off half: slot 0 covers
 * 104 to 234 across and 571 to 701 down. Slot n is box n for the effect and box 10 + n for the
 * press. A sixth peach would produce box5 a second time, since that name is already given to a box
 * of its own.
 */
const press = 130;

/** A garden above the clouds, with a tree for each day. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture var="imgMap" skin="ui/pantao/bg_pantao.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <box var="boxEffTree" {...foot} width={1} height={1} mouseEnabled={false} />
      {peaches.map(([x, y], slot) => (
        <box var={`box${slot}`} x={foot.x + x} y={foot.y + y} width={1} height={1} mouseEnabled={false} />
      ))}
      <box var="box5" width={1} height={1} mouseEnabled={false} />
      <box var="boxEffLevup" x={foot.x} y={foot.y - 330} width={1} height={1} mouseEnabled={false} visible={false} />
      {peaches.map(([x, y], slot) => (
        <box
          var={`box${10 + slot}`}
          x={foot.x + x - press / 2}
          y={foot.y + y - press / 2}
          width={press}
          height={press}
          mouse
        />
      ))}
      <picture
        var="imgLevUp"
        skin="ui/pantao/tx_taoshu.png"
        x={165}
        y={foot.y - 420}
        width={420}
        height={100}
        alpha={0}
        mouseEnabled={false}
      />
      <box var="boxEffModel" x={142} y={1034} width={1} height={1} mouseEnabled={false} />
      <box var="boxBubble" x={186} y={812} width={1} height={1} mouseEnabled={false} />
      <box var="boxEffSmog" x={375} y={900} width={1} height={1} mouseEnabled={false} />
    </box>
    <PlayerBar y={0} />
    <picture skin="ui/pantao/tx_pantao.png" x={225} y={108} width={300} height={110} />
    <Mark kind="help" var="btnIntro" x={24} y={136} />
    <Frame kind="shade" x={255} y={224} width={240} height={44}>
      <OnDark var="labStageName" text="桃树等级" x={52} height={44} valign="middle" />
      <OnDark
        var="labLev"
        x={156}
        width={40}
        height={44}
        align="center"
        valign="middle"
        color={colors.gold}
        sample={{ text: "12" }}
      />
    </Frame>
    <Btn var="btnRwd" label="阶段奖励" size="small" x={594} y={140} width={134}>
      <RedDot var="imgTipRwd" x={112} y={-8} />
    </Btn>
    <Btn var="btnSupport" label="好友支援" size="small" color="blue" x={594} y={198} width={134} visible={false}>
      <RedDot var="imgTipFriend" x={112} y={-8} />
    </Btn>
    <Frame var="boxTime" kind="shade" x={225} y={1234} width={300} height={48} pin={{ bottom: 52 }}>
      <OnDark text="距离明天" x={22} height={48} valign="middle" />
      <OnDark
        var="labTime"
        x={130}
        width={148}
        height={48}
        align="center"
        valign="middle"
        color={colors.gold}
        sample={{ text: "08:15:42" }}
      />
    </Frame>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
