/*
 * Puts two equal panels side by side with an arrow between them, and the shared cost and button
 * below.
 */
import { Frame, Sign, Strong, Text } from "#kit";
import { NextStep } from "./_relics";

const Fact = ({ text, label, y }: { text: string; label: string; y: number }) => (
  <>
    <Text text={text} x={24} y={y} />
    <Strong var={label} x={150} y={y} width={80} align="right" text="15" />
  </>
);

/**
 * The place number ends each variable name: place 1 gives box1, labLev1, labSkill1 and labDmg1.
 * Panels at 64 and 392 leave 20 on both sides of the arrow.
 */
const Stage = ({ place, x }: { place: number; x: number }) => (
  <box var={`box${place}`} x={x} y={8} width={254} height={130}>
    <Frame kind="row" width={254} height={130} />
    <Fact text="精炼等级" label={`labLev${place}`} y={16} />
    <Fact text="精炼加成" label={`labSkill${place}`} y={52} />
    <Fact text="技能威力" label={`labDmg${place}`} y={88} />
  </box>
);

/** Refining a relic: now, and after the next step. */
export default (
  <scene width={710} height={384} mouseThrough>
    <Stage place={1} x={64} />
    <Sign kind="right" x={338} y={50} width={34} height={44} />
    <Stage place={2} x={392} />
    <NextStep costs={["labCost1", "labCost2"]} button="btnRefine" label="精 炼" full="精炼已达最高等级" />
  </scene>
);
