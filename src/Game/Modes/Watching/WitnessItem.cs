/*
 * Draws one entry of the list of running matches and starts watching it on a click. SetInfo finds
 * the game mode, picks the scene with SceneOf and the reason with ReasonFor, and stores the role
 * ID that OnClickWitness later uses. Cards are reused for other entries, so SetInfo has to set or
 * clear each part, whatever was shown before.
 */
using GameMessages;

namespace Game;

/// <summary>A player in a running match, and why it is worth watching.</summary>
public class WitnessItem : Component
{
    public HeadItem m_HeadItem;
    public Text m_BattleText, m_WitnessCountText, m_RecommendTypeText;
    public SceneObject m_Anchor, m_RecommendTypeObj;
    public DropItemUI m_RecommendTypeItem;

    /// <summary>A scene for free play, teams, battle royale, the competition, and one for all modes with a day of their own.</summary>
    public UIStateItem m_Scenes;

    /// <summary>Where that last scene has the mode's picture.</summary>
    public SceneObject m_Art;

    /// <summary>
    /// Cast to the state of m_Scenes, so the order must agree with the states set up there.
    /// </summary>
    enum Scene { Free, Teams, Royale, Competition, Daily }

    /// <summary>
    /// The copy made by the last SetInfo, kept so that the next one can destroy it.
    /// </summary>
    SceneObject? m_Picture;

    [NonSerialized] public uint m_OtherPlayerID;

    /// <summary>The number of spectators as the list shows it. A small one goes by whose match it is.</summary>
    public static int FakeWitnessCount(int realCount, uint id) => realCount <= 4 ? realCount + (int)(id % 10) : realCount < 20 ? realCount + 5
        : (int)(realCount * 1.3f) + 5;

    public virtual void SetInfo(WitnessItemInfo info)
    {
        bool competes = info.specType == (int)SpecialGameType.OFFICIAL_COMPITITION;
        m_OtherPlayerID = info.roleID;
        GameMode mode = GameMode.Find(info.battleType, (SpecialGameType)info.specType);
        m_BattleText.Value = competes ? Localization.OfficialCompetition : mode.DoorName;
        m_Scenes.State = (int)SceneOf(mode, competes);
        // Without this, a reused card would pile up pictures below m_Art.
        m_Picture?.Destroy();
        m_Picture = mode.Day > 0 ? Templates.Find(mode.Art)?.Copy(m_Art) : null;
        m_HeadItem.SetInfo(info.roleID, info.publicInfo);
        // The shown number depends only on the count and the role ID, so it stays the same when
        // drawn again. With 3 watchers an ID ending in 7 gives 10; 10 watchers give 15; 25 give 32
        // + 5 = 37.
        m_WitnessCountText.Value = StringUtility.Format(Localization.WitnessCount, FakeWitnessCount(info.witnessCount, info.roleID));
        m_Anchor.SetActive(info.isAnchor == 1);

        (string? reason, DropItem? item) = competes ? (StringUtility.Format(Localization.ScoreTipsFormat, info.score), null) : ReasonFor(info);
        // Reason and item are hidden separately, since several reasons have no item and a lookup
        // may find none.
        m_RecommendTypeObj.SetActive(reason != null);
        m_RecommendTypeText.Value = reason;
        m_RecommendTypeItem.Owner.SetActive(item != null);
        if (item != null) m_RecommendTypeItem.SetInfo(item);
    }

    /// <summary>
    /// The first match wins: the competition comes before a mode's own day, and that before battle
    /// royale and teams.
    /// </summary>
    static Scene SceneOf(GameMode mode, bool competes)
    {
        if (competes) return Scene.Competition;
        if (mode.Day > 0) return Scene.Daily;
        if (mode.PlayMode == GamePlayMode.BATTLEROYALE) return Scene.Royale;
        return mode.HasTeams ? Scene.Teams : Scene.Free;
    }

    /// <summary>
    /// Joins the player from the last SetInfo; the event is reported only once the join has
    /// succeeded.
    /// </summary>
    public void OnClickWitness() => EnterMainGame.Inst?.StartGame(m_OtherPlayerID, JoinType.JOIN_WITNESS,
        OnSuccess: static () => LocalPlayerDatabase.ReportEvent(Event.WITNESS, "5", ""));

    static (string?, DropItem?) ReasonFor(WitnessItemInfo info)
    {
        // Looked up ahead of the switch because two of its cases use it.
        DropItem? cloth = LocalResources.DropItemTable.Find(ClothManager.GetClothForeverStoreID(info.clothID));
        return info.recommendType switch
        {
            WitnessRecommendType.NewCloth => (Localization.UsingNewCloth, cloth),
            WitnessRecommendType.NewSkin => (Localization.UsingNewSkin, LocalPlayerDatabase.GetSkinForeverDropItem(info.skinID)),
            WitnessRecommendType.NewPendant => (Localization.UsingNewPendant, LocalPlayerDatabase.GetPendantDropItem(info.pendantID)),
            WitnessRecommendType.SingleBattleMaster => (Localization.SingleBattleMaster, null),
            WitnessRecommendType.TeamBattleMaster => (Localization.TeamBattleMaster, null),
            WitnessRecommendType.BattleRoyale => (Localization.BattleRoyaleMaster, null),
            WitnessRecommendType.Cloth => (Localization.UsingCloth, cloth),
            WitnessRecommendType.Pandant => (Localization.UsingPendant, LocalPlayerDatabase.GetPendantDropItem(info.pendantID)),
            WitnessRecommendType.Anchor => (Localization.Anchor, null),
            _ => (null, null),
        };
    }
}
