/*
 * Puts the best six players of a season on pedestals, with a bar above to change the season. One
 * layout is repeated over the table of places, which gives each player's position and the height
 * of his pedestal. boxStage holds the figure and its name plate, and labNoTip lies outside it, so
 * a vacant place can hide the stage and still show its text.
 */
import { frames, titles } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Dialog, OnDark, Small } from "#kit";
import { SeasonBar, screens } from "./_kingsRoad";

/**
 * figure is the height above the pedestal, and the model's point is at its lower end, in the
 * middle of the width. The y of a place, figure and step add up to one floor for a row: 22 + 250 +
 * 142, 50 + 250 + 114 and 62 + 250 + 102 are all 414.
 */
const place = { width: 204, figure: 250 } as const;
/** Where they stand, from the first place on, and how high each pedestal is. */
const places = [
  { x: 218, y: 22, step: 142 },
  { x: 0, y: 50, step: 114 },
  { x: 436, y: 62, step: 102 },
  { x: 0, y: 444, step: 74 },
  { x: 218, y: 444, step: 74 },
  { x: 436, y: 444, step: 74 },
];
/**
 * Used where step is over 80, which holds for the first three places. A fourth such place would
 * have no medal here and ask for a picture that does not exist. The medal ends 42 + 56 = 98 below
 * the figure, so its pedestal must be at least that high.
 */
const medals = ["1st", "2nd", "3rd"];

/** The first six of a season in their places of honour. */
export default (
  <Dialog title="名人堂" width={720} height={1020}>
    <SeasonBar />
    <box width={640} height={786} mouseThrough>
      {places.map(({ x, y, step }, index) => (
        <control
          is={`${screens}.KRTopPlayerCell`}
          var={`boxTop${index + 1}`}
          x={x}
          y={y}
          width={place.width}
          height={place.figure + step}
        >
          <picture
            skin={frames.row.skin}
            sizeGrid={frames.row.sizeGrid}
            y={place.figure - 16}
            width={place.width}
            height={step + 16}
          />
          {step > 80 ? (
            <picture
              skin={`ui/baseUI/${medals[index]}.png`}
              x={(place.width - 56) / 2}
              y={place.figure + 42}
              width={56}
              height={56}
            />
          ) : (
            <Small text={`第${index + 1}名`} y={place.figure + 46} width={place.width} align="center" />
          )}
          <box name="boxStage" width={place.width} height={place.figure + 40} mouseEnabled={false}>
            <box name="boxModel" x={place.width / 2} y={place.figure} width={1} height={1} scale={0.85} />
            <picture
              skin={titles.purse.skin}
              sizeGrid={titles.purse.sizeGrid}
              x={-4}
              y={place.figure + 2}
              width={place.width + 8}
              height={38}
            >
              <OnDark
                name="labName"
                width={place.width + 8}
                height={38}
                align="center"
                valign="middle"
                fontSize={sizes.small}
                sample={{ text: "s2.慕容雪" }}
              />
            </picture>
          </box>
          <Small name="labNoTip" text="虚位以待" y={place.figure - 90} width={place.width} align="center" />
        </control>
      ))}
    </box>
  </Dialog>
);
