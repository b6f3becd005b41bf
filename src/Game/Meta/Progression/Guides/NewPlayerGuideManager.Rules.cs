/*
 * Decides from the stored marks and the player's state whether a given lesson is due. NeedShow
 * sends the type through one switch: the first arm that matches answers, and a type without an arm
 * gets false. The arms read marks through Open and Follows, or count showings with GetMarkTimes,
 * and then add conditions such as the grade, the reason for the panel's red point or the page of
 * the capsule machine. Arms with a range take in whatever GuideType numbers between their two
 * ends, so moving or inserting a value there changes which rule applies to it.
 */
using static Game.GuideType;
using static Game.LocalPlayerDatabase;
using Reason = Game.LobbySkinPanel.Reason;

namespace Game;

// Which lesson is due.
public static partial class NewPlayerGuideManager
{
    /// <summary>Below it a player learns about skins and pendants.</summary>
    const int m_SkinGuideGrade = 10, m_PendantGuideGrade = 10;

    /// <summary>How many of the machine's tickets ten draws take.</summary>
    const int c_TenDraws = 10;

    /// <summary>
    /// Without player info the grade is the highest possible, so tests such as Grade &lt;
    /// m_SkinGuideGrade or Grade &lt;= 9 fail and no beginner's lesson starts before the data is
    /// there.
    /// </summary>
    static int Grade => PlayerInfo?.publicInfo?.grade ?? int.MaxValue;
    /// <summary>
    /// Falls back the other way from Grade, because it is tested with &gt;=: -1 stays below any
    /// unlock grade from 0 up. If Settings is null the unlock grade is null too, and the comparison
    /// is false.
    /// </summary>
    static int BestGrade => PlayerInfo?.bestGrade ?? -1;
    static bool HangWidgetsOpen => Settings is { isOpenHangWidget: true };
    /// <summary>
    /// While the panel does not exist this is None, which matches none of the reasons the lessons
    /// ask for.
    /// </summary>
    static Reason PanelState => LobbySkinPanel.Instance?.m_GarderobeRedPointState ?? Reason.None;

    /// <summary>
    /// GetMark asks for a digit of at least 1, so a door marked 2 after a second visit is as closed
    /// as one marked 1. Without settings GetMark is true, and so nothing is open.
    /// </summary>
    static bool Open(GuideType type) => !GetMark(type);
    /// <summary>
    /// The end mark closes every lesson that names it, even one never shown. SetMark writes it as
    /// soon as the skin, pendant or ornament has been put to use.
    /// </summary>
    static bool Open(GuideType type, GuideType end) => Open(type) && Open(end);
    /// <summary>
    /// Due only between two marks: the earlier lesson is done, this one is not. When
    /// LeadToDoorsAgain sets a door back to 0, what follows that door has to wait until it is
    /// marked again.
    /// </summary>
    static bool Follows(GuideType type, GuideType before) => GetMark(before) && Open(type);
    /// <summary>
    /// Takes the lesson numbered one lower as the earlier one, so the steps of such a chain must
    /// keep consecutive numbers in GuideType. A value inserted between two steps would become the
    /// one the later step waits for.
    /// </summary>
    static bool Follows(GuideType type) => Follows(type, type - 1);

    /// <param name="param">The presenter's object; for things to wear, the one in the store that holds it.</param>
    /// <param name="showTimes">How often a lesson that is counted may be shown.</param>
    public static bool NeedShow(GuideType guideType, object? param, int showTimes) => guideType switch
    {
        >= Homeland2_Open and <= Homeland2_AssartConfirm => NeedShowHomeland2(guideType, param),
        Homeland_Open => BestGrade >= Settings?.homelandUnlockGrade && Open(guideType),
        Homeland_OpenSelector or Homeland_SetFurniture or Plantation_OpenSelector or Plantation_SelectorPlant
            or BattleRoyale_Team_Click or BattleRoyale_Team_Enter
            => Open(guideType),
        Homeland_SaveFurniture or Homeland_GotoPlantation or Plantation_PlantEnd => Follows(guideType),
        BattleRoyale_Team_Start => Follows(guideType, BattleRoyale_Team_Click),
        >= BattleRoyale_Team_Enemy_Warning and <= BattleRoyale_Skill_AccelBan => GetMarkTimes(guideType) <= GetMarkTimes(BattleRoyale_End)
            && GetMarkTimes(BattleRoyale_End) < showTimes && GetMarkTimes(guideType) < showTimes,
        BattleRoyale_GradeSummary => GetMarkTimes(BattleRoyale_End) >= 1 && Follows(guideType, BattleRoyale_Team_Click),
        >= GemBattle_Open and <= GemBattle_CountDown_Other or Active_Skin_Skill => GetMarkTimes(guideType) < showTimes,

        LuckyToySkin_Lobby_Open => Open(guideType, LuckyToySkin_End) && Open(LuckyToySkin_LuckyToyUI_TenDraw)
            && !IsUseNewPlayerGuid && Grade < m_SkinGuideGrade,
        LuckyToySkin_LuckyToyUI_TenDraw => Open(guideType, LuckyToySkin_End) && !IsUseNewPlayerGuid && Grade < m_SkinGuideGrade
            && LuckyToyUI.Inst is { m_CurPageIndex: 1, m_CurTheme.ticketCount: >= c_TenDraws },
        LuckyToySkin_LuckyToyOpenUI_GotoUse => Open(guideType, LuckyToySkin_End) && !IsUseNewPlayerGuid && Grade < m_SkinGuideGrade
            && LuckyToyOpenUI.Inst is { getSkin: true, m_CurTheme.id: 1 },
        LuckyToySkin_SkinPanel_GotoUse => Open(guideType, LuckyToySkin_End) && PanelState == Reason.NewSkin && Grade <= 9 && (!IsUseNewPlayerGuid || Grade > 1),
        LuckyToySkin_GarderobeUI_UseSkin => Open(guideType, LuckyToySkin_End) && Grade < m_SkinGuideGrade,
        MainTask_Lobby_Open => Open(guideType) && !IsUseNewPlayerGuid,

        LuckyToyPendant_Lobby_Open => Open(LuckyToyPendant_LuckyToyUI_TenDraw) && NeedShowPendant(guideType)
            && IsUseNewPlayerGuid && Grade < m_PendantGuideGrade,
        LuckyToyPendant_LuckyToyUI_TenDraw => NeedShowPendant(guideType) && IsUseNewPlayerGuid && Grade < m_PendantGuideGrade
            && LuckyToyUI.Inst is { m_CurPageIndex: 3, m_CurTheme.ticketCount: >= c_TenDraws },
        LuckyToyPendant_LuckyToyOpenUI_GotoUse =>
            NeedShowPendant(guideType) && Grade < m_PendantGuideGrade && LuckyToyOpenUI.Inst is { getPendant: true, m_CurTheme.id: 2 },
        LuckyToyPendant_SkinPanel_GotoUse => Open(guideType, LuckyToyPendant_End) && PanelState == Reason.NewPendant && Grade <= 9
            && (IsUseNewPlayerGuid ? Grade >= 5 : GetMark(LuckyToySkin_LuckyToyUI_TenDraw) && HangWidgetsOpen),
        LuckyToyPendant_GarderobeUI_UsePendant => Open(guideType, LuckyToyPendant_End) && HangWidgetsOpen && Grade < m_PendantGuideGrade
            && (IsUseNewPlayerGuid || GetMark(LuckyToySkin_LuckyToyUI_TenDraw))
            && IsNew(param, AdornmentType.Pendant) is { } pendant && IsPendantOwned(pendant.m_ItemID),

        GloryRoad_SkinPanel_NewOrnament =>
            Open(guideType, GloryRoad_Ornament_End) && PanelState == Reason.NewOrnament && ArrayUtility.Contains(GloryRoadInfo?.receivedGrades, 3),
        GloryRoad_GarderobeUI_UseOrnament => Open(guideType, GloryRoad_Ornament_End)
            && IsNew(param, AdornmentType.Decoration) is { } ornament && IsOrnamentOwned(ornament.m_ItemID),
        GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet => Open(guideType),
        Lobby_PToken => Follows(guideType, Lobby_Glory_Start) && IsUseNewPlayerGuid && PTokenIconNew.IsOpen() && Grade == Settings?.pTokenGradeNew,
        GuideType.PToken_Start => Settings is { isTexamine: false } && Open(guideType),
        GuideType.PToken_Buy => Follows(guideType),
        SeasonGradeGuide => BestGrade >= Settings?.openGradeActivityGrade && Open(guideType),
        NoviceImprovesStep1 => NoviceImprovesInfo is { ownKey: > 0 } && Open(guideType),
        >= NoviceImprovesStep2 and <= NoviceImprovesStep5 => Follows(guideType),
        _ => false,
    };

    /// <summary>
    /// The pendant's turn comes after the ten draws for a skin, whether or not that skin was put
    /// on: it asks for the mark of the draws, not for LuckyToySkin_End.
    /// </summary>
    static bool NeedShowPendant(GuideType type) => Open(type, LuckyToyPendant_End) && GetMark(LuckyToySkin_LuckyToyUI_TenDraw) && HangWidgetsOpen;

    /// <summary>A new look that the skin beside it can wear.</summary>
    static AdornmentTemplate? IsNew(object? param, AdornmentType type) =>
        param is AdornmentTemplate { m_RedPoint.Active: true } item && item.m_AdornmentType == type && IsSkinOwned(GarderobeUI.m_NowSelectingSkinID) ? item : null;

    /// <summary>The capsule machine asks whether to point at its ten draws.</summary>
    public static bool NewPlayerGuideValid(GuideType guideType) => guideType == LuckyToySkin_LuckyToyUI_TenDraw && Open(guideType, LuckyToySkin_End)
        && LuckyToyUI.Inst is { m_CurTheme.ticketCount: >= c_TenDraws } && Grade < m_SkinGuideGrade;
}
