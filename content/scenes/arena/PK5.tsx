/*
 * Shows another player's hero in detail: a fixed head, and below it a panel that scrolls through
 * sections. The vbox stacks the sections with a gap of 10, so none of them sets its own y, and a
 * change of height moves those that follow. Sections for fates, inscriptions, antiques and divine
 * gear draw Places before their list, so the empty pictures lie beneath the cells. Both step by
 * cell + 5 from x 14, which puts the fourth place at 14 + 3 * 95 = 299, right under the fourth
 * cell.
 */
import { cells as cellArt } from "#builder/art/names";
import { sizes, strokes } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Dialog, Frame, IconRoom, OnDark, Small } from "#kit";
import { Attributes, Cells, cell, HeroHead, piece, Section, Skills, top, width } from "./_heroInfo";

/**
 * Start of the class paths of learned and of the cells from named, whose callers pass just the
 * rest, such as "fate.runtime.PartnerFateGrid". Cells from named are cell + 26 = 116 high, to fit
 * a name below the picture, so their sections ask for top + cell + 36 = 170 instead of the default
 * 148. The antiques pass four signs as well: indexes 0 and 1 land at x 0, 2 and 3 at 60, each
 * plate before its sign so that it stays underneath.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * The icon is inset by 7 on each side, 76 within 90, so the rim of the empty cell stays visible
 * around it.
 */
const learned = (
  <control is={`${screens}.arena.CardSkillBox`} width={cell} height={cell} mouse>
    <picture {...cellArt.empty} width={cell} height={cell} />
    <icon name="icon" x={7} y={7} width={cell - 14} height={cell - 14} sample={{ resID: "1001012.png" }} />
  </control>
);

/** Something with its picture, level and name, as the cells of fates and inscriptions want it. */
const named = (is: string, children?: Children, fontSize: number = sizes.small) => (
  <control is={`${screens}.${is}`} late width={cell} height={cell + 26}>
    <IconRoom x={0} y={0} scale={cell / 106} />
    <OnDark
      name="lev"
      y={cell - 28}
      width={cell - 6}
      align="right"
      fontSize={sizes.small}
      bold
      stroke={strokes.title}
    />
    <Small name="name" y={cell + 2} width={cell} align="center" fontSize={fontSize} />
    {children}
  </control>
);

/** Places that stay in sight while nothing lies in them. */
const Places = ({ count = 1 }: { count?: number }) => (
  <box x={14} y={top} width={count * (cell + 5)} height={cell}>
    {Array.from({ length: count }, (_, place) => (
      <picture {...cellArt.empty} x={place * (cell + 5)} width={cell} height={cell} />
    ))}
  </box>
);

/** A sign with its plate, first the one at the left corner and then the one at the right. */
const signOf = (name: string, index: number) => (
  <picture name={name} x={index < 2 ? 0 : cell - 30} width={30} height={30} />
);

/** A hero of somebody else, with all that makes him strong. */
export default (
  <Dialog title="英雄详情" width={700} height={1180}>
    <HeroHead />
    <Frame kind="tray" width={width + 34} height={890}>
      <panel var="pContain" x={12} y={12} width={width + 14} height={866} scroll="vertical">
        <vbox var="boxContain" x={5} y={0} width={width} gap={10}>
          <Attributes />
          <Skills />
          <Section box="boxEquip" title="【装备】">
            <Cells var="listEquip" of={piece} />
          </Section>
          <Section box="boxJewel" title="【异宝/仙器】" var="labJewel">
            <Cells var="listJewel" of={piece} />
          </Section>
          <Section box="boxSuperSkill" title="【绝技】">
            <Cells var="listSuperSkill" of={learned} />
          </Section>
          <Section box="boxFate" title="【运势】" height={top + cell + 36}>
            <Places count={4} />
            <Cells var="listFate" height={cell + 26} of={named("fate.runtime.PartnerFateGrid")} />
          </Section>
          <Section box="boxGraph" title="【铭文核心】" height={top + cell + 36}>
            <Places />
            <Cells var="listGraph" height={cell + 26} of={named("graph.runtime.GraphBagGrid")} />
          </Section>
          <Section box="boxChip" title="【古董】" height={top + cell + 36}>
            <Places />
            <list
              var="listChip"
              x={14}
              y={top}
              width={width - 28}
              height={cell + 26}
              repeatX={6}
              spaceX={5}
              spaceY={6}
              cell={named("card.chip.runtime.ChipItemGrid", ["campBg", "camp", "jobBg", "job"].map(signOf), 17)}
            />
          </Section>
          <Section box="boxSz" title="【神装】" height={top + cell + 36}>
            <Places count={4} />
            <Cells var="listSZ" height={cell + 26} of={named("sz.runtime.PartnerSZGrid")} />
          </Section>
        </vbox>
      </panel>
    </Frame>
  </Dialog>
);
