/*
 * Lays two brackets into the same place, one per upper tab, with the one for the last four hidden
 * at first. The group tabs stand above both, and the text for missing information lies behind
 * boxTop.
 */
import { Choice, Dialog, Frame, Small, Tabs } from "#kit";
import { Bracket, bracketSize, own, SmallBracket } from "./_championship";

const is = `${own}.ChapionTop32Box`;
const edge = 20;
/**
 * The smaller bracket gets the same tray, so switching does not change the frame.
 */
const sheet = { width: bracketSize.width + 2 * edge, height: bracketSize.height + 2 * edge } as const;

/**
 * Counts from 1: numbered("box", 7) gives box1 to box7. Bracket takes them in order, so box1 to
 * box4 are the outer matches, box5 and box6 the second round, and box7 the last.
 */
const numbered = (name: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => name + (index + 1));

/** Who meets whom among the last 32 and the last four. */
export default (
  <Dialog title="赛程对阵" width={750} height={1050} padding={[98, 0, 40]}>
    <Tabs var="tabTop" width={420} height={58} gap={8} words={["32强赛", "4强赛"]} choice={206} />
    <box width={750} height={sheet.height + 66} mouseThrough>
      <Small text="暂无信息" y={360} width={750} align="center" fontSize={28} />
      <box var="boxTop" width={750} height={sheet.height + 66} mouseThrough>
        <Tabs var="tabGroup" kind="pill" x={163} y={0} width={424} height={48} gap={8}>
          {["A组", "B组", "C组", "D组"].map((label, index) => (
            <Choice name={`item${index}`} label={label} width={100} />
          ))}
        </Tabs>
        <Frame kind="tray" var="boxTop32" x={(750 - sheet.width) / 2} y={60} {...sheet}>
          <Bracket is={is} fields={numbered("box", 7)} x={edge} y={edge} />
        </Frame>
        <Frame kind="tray" var="boxTop4" x={(750 - sheet.width) / 2} y={60} {...sheet} visible={false}>
          <SmallBracket is={is} fields={numbered("boxTop4_", 3)} x={edge} y={edge + 120} />
        </Frame>
      </box>
    </box>
  </Dialog>
);
