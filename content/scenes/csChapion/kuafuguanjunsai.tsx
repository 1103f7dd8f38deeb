import { Mark, PlayerBar } from "#kit";
import { ChampionshipPage } from "../chapionship/_championship";

/** The championship across servers. */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" width={750} height={1334} mouse />
    <ChampionshipPage background="crossChampionship" stages={["xbs", "64q", "8q"]} />
    <PlayerBar />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
