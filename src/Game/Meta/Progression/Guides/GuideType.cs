/*
 * Gives the guides the numbers under which NewPlayerGuideManager marks them and NewPlayerGuideCtrl
 * presents them. The start of a run is written out and the names after it count up by one, so a
 * name put into the middle shifts those behind it onto other guides' marks. The numbers don't give
 * the order of a tour: which step follows which is decided by the manager's conditions.
 */
namespace Game;

/// <summary>
/// The guides that point the player at one button after the other. The value is the place
/// of a guide's mark; of two that are due the lower one comes first.
/// </summary>
public enum GuideType
{
    /// <summary>
    /// Needs a value of its own because 0 is a real guide: a GuideType field that is never set
    /// holds Lobby_LuckyToyButtonOpen, not None.
    /// </summary>
    None = -1,

    Lobby_LuckyToyButtonOpen = 0, Lobby_UseSkin, Lobby_JoinBattleUseNewSkin, Lobby_SkinTimeOut, Lobby_GotoDrawForeverSkin, LuckyToy_UseSkinTicket,
    LuckyToy_UseSkinTicketAfterSkinTimeOut, GainNewRole_GetSkin, LuckyToyOpen_GetPiece, LuckyToyOpen_CanCommpose, InGame_NewSkin,
    Garderobe_ComposeSkin, Garderobe_UseSkin, LuckyToy_DrawPendant, CommonReward_GetNewPendant, Lobby_GetNewPendant, Garderobe_UseNewPendant,
    Lobby_JoinBattleUseNewPendant, LuckyToyOpen_DrawPendantNotGet, LuckyToyOpen_DrawPendantGet, InGame_NewPendant, Lobby_SkinCanCompose,
    Garderobe_FirstUsePendant, Lobby_UseSkinAfterCompose, Lobby_SkinEvolution, Garderobe_SkinEvolution, Lobby_JoinBattleUseNewSkin_2,
    Garderobe_UseSkinAfterCompose,

    /// <summary>
    /// The run above ends at 27, so 28 to 49 have no name here. This one ends at 57, right before
    /// BattleRoyale_Open, and has no room to grow.
    /// </summary>
    Homeland_Open = 50, Homeland_OpenSelector, Homeland_SetFurniture, Homeland_SaveFurniture, Homeland_GotoPlantation, Plantation_OpenSelector,
    Plantation_SelectorPlant, Plantation_PlantEnd,

    BattleRoyale_Open = 58, BattleRoyale_Team_Click, BattleRoyale_Single_Click, BattleRoyale_Team_Start, BattleRoyale_Team_Enter,
    BattleRoyale_Team_Enemy_Warning, BattleRoyale_Team_Enemy_Kill, BattleRoyale_Team_TeammateDie, BattleRoyale_Team_Rescue, BattleRoyale_ProtectedArea,
    BattleRoyale_LoseLife_Warning, BattleRoyale_SkillUse_Mobile, BattleRoyale_SkillUse_PC, BattleRoyale_Skill_Bat, BattleRoyale_Skill_AccelBan,
    BattleRoyale_Team_GuideEnd, BattleRoyale_GradeSummary, BattleRoyale_End,

    /// <summary>
    /// The last two names are both 80 and so share one mark: a switch can't tell them apart, and
    /// finishing either counts for the other.
    /// </summary>
    GemBattle_Open = 76, GemBattle_SeenGem, GemBattle_CountDown_My, GemBattle_CountDown_Other, SingleFree2_SelectedSkill, LuckyToySkin_Lobby_Open = SingleFree2_SelectedSkill,

    LuckyToySkin_LuckyToyUI_TenDraw = 81, LuckyToySkin_LuckyToyOpenUI_GotoUse, LuckyToySkin_SkinPanel_GotoUse, LuckyToySkin_GarderobeUI_UseSkin,
    LuckyToySkin_End, MainTask_Lobby_Open, LuckyToyPendant_Lobby_Open = 90, LuckyToyPendant_LuckyToyUI_TenDraw, LuckyToyPendant_LuckyToyOpenUI_GotoUse,
    /// <summary>
    /// For LuckyToyPendant_GarderobeUI_UsePendant, as for GloryRoad_GarderobeUI_UseOrnament, the
    /// presenter asks with the AdornmentTemplate above it instead of its own object.
    /// </summary>
    LuckyToyPendant_SkinPanel_GotoUse, LuckyToyPendant_GarderobeUI_UsePendant, LuckyToyPendant_End, GloryRoad_SkinPanel_NewOrnament = 97,
    GloryRoad_GarderobeUI_UseOrnament, GloryRoad_GarderobeUI_UseSkinAfterUseOrnamenet, GloryRoad_Ornament_End,

    Lobby_Glory_Start = 101, Lobby_PToken, PToken_Start, PToken_Buy, Active_Skin_Skill = 111,

    /// <summary>
    /// The tour jumps within this run: Homeland2_Save, 161, has to be marked before
    /// Homeland2_OpenStore, 151, is due.
    /// </summary>
    Homeland2_Open = 150, Homeland2_OpenStore, Homeland2_WallDecoTab, Homeland2_FurnitureBuy, Homeland2_ConfirmBuy, Homeland2_AddWishList,
    Homeland2_ConfirmAddWishList, Homeland2_CloseStore, Homeland2_WareHouse, Homeland2_FurnitureTab, Homeland2_PutFurniture, Homeland2_Save,
    Homeland2_GotoPlant, Homeland2_OpenPlant, Homeland2_Plant, Homeland2_ClosePlant, Homeland2_Harvest, Homeland2_BacktoHomeland, Homeland2_WishList,
    /// <summary>
    /// Homeland2_Sweep0 to Homeland2_BackHome, 171 to 174, must stay side by side:
    /// NeedShowHomeland2 tests them as a range, and a name put between them would fall under their
    /// rule.
    /// </summary>
    Homeland2_SocialList, Homeland2_ClickNPC, Homeland2_Sweep0, Homeland2_Sweep1, Homeland2_Sweep2, Homeland2_BackHome, Homeland2_Expand,
    Homeland2_ConfirmExpand, Homeland2_ThemeTab, Homeland2_OpenStore2, Homeland2_DecTab2, Homeland2_FurnitureBuy2, Homeland2_ConfirmBuy2,
    Homeland2_CloseStore2, Homeland2_PutFurniture_2, Homeland2_PutFurniture_3, Homeland2_WareHouse2, Homeland2_ThemeTab2, Homeland2_PutFurniture2,
    Homeland2_PutFurniture2_2, Homeland2_Save2, Homeland2_Help, Homeland2_Assart, Homeland2_AssartConfirm,

    DivinationLevel01 = 300, DivinationLevel02, DivinationLevel03, SeasonGradeGuide = 350, NoviceImprovesStep1 = 361, NoviceImprovesStep2,
    NoviceImprovesStep3, NoviceImprovesStep4, NoviceImprovesStep5, NoviceImprovesStep_SelectedSkill,
}
