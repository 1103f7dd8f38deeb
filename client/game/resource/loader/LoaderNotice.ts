/** The commands and notices of the resource leader. */
export const LoaderNotice = {
  BASE_UI_GET: "baseUIGet",
  START_PRELOADING: "startPreLoading",
  START_SECOND_LOADING: "startSecondLoading",
  GET_RANDOM_NAME: "getRandomName",
  GET_ICON_RESOURCE: "getIcon",
  GET_SOUNDS_RESOURCE: "getSounds",
  ABANDON_LOADING_SINGLE_TASK: "abandonSingleLoadingTask",
  ABANDON_LOADING_TASK: "abandonLoadingTask",
  GAME_PLAY_LOADED: "gamePlayLoaded",
} as const;
