namespace Game;

/// <summary>The guides that are more than a single hint.</summary>
public enum GuideType { Lobby_PToken = 102, PToken_Start = 103, PToken_Buy = 104, SeasonGradeGuide = 350 }
