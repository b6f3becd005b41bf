using GameMessages;

namespace Game;

// What a tag tells of its snake.
public partial class InGameNameUI
{
    static void Fill(InGameNameItem tag, Slither snake, InGameScene scene)
    {
        if (InGameSceneMP.Inst is not { } online)
        {
            if (snake.ID != LocalDataCenter.MyRoleID || LocalPlayerDatabase.PlayerInfo?.publicInfo is not { } own) tag.SetName(snake.name);
            else
            {
                tag.SetInfo(snake.ID, own);
                tag.SetName(own.name);
            }
        }
        else
        {
            NameInfo? info = online.GetNameInfo(snake.ID);
            if (info != null)
            {
                // Only people have a face to show.
                tag.SetInfo(info.id, info.npc ? null : info.publicInfo);
                tag.SetName(info.name);
                Decorate(tag, info);
            }
            if (GameRuntimeMP.TeamBattleRoyaleMode && !GameRuntimeMP.WitnessMode) Guide(snake.ID, info, scene);
        }
        FillArea(tag, snake);
        Fade(tag, snake, scene);
    }

    /// <summary>What the mode adds to a name.</summary>
    static void Decorate(InGameNameItem tag, NameInfo info)
    {
        if (GameRuntimeMP.TeamBattleRoyaleMode)
        {
            // Each team counts its members: a number tells a mate from a foe only if foes show none.
            if (GameRuntimeMP.WitnessMode || GameRuntimeMP.IsTeamMate(info.id)) tag.SetOrder(info.GetReservedValue((int)ParamKey.OrderID, 0) - 1);
        }
        else if (GameRuntimeMP.TeamMode)
            tag.SetTeamplayOrder(info.id == LocalDataCenter.MyRoleID ? 0 : info.teamOrderID, TeamOrderBadge.GetMember(info.id)?.orderID ?? -1);
        else if (GameRuntimeMP.BiohazardMode) tag.SetLifeCount(info.GetReservedValue((int)ParamKey.LifeCount, -1));
        else if (GameRuntimeMP.GemBattlMode) tag.SetGemCount(info.GetReservedValue((int)ParamKey.GemCount, 0));
        if (GameRuntimeMP.BattleRoyaleMode) tag.SetStrengSkillCount(info.GetReservedValue((int)ParamKey.Streng_Count, 0));
    }

    static void Guide(uint id, NameInfo? info, InGameScene scene)
    {
        if (!GameRuntimeMP.IsTeamMate(id)) NewPlayerGuideManager.InvokeShow(GuideType.BattleRoyale_Team_Enemy_Warning);
        else if (id != scene.PlayerID && info != null && Survival.Of(info) == Survival.Ghost)
            NewPlayerGuideManager.InvokeShow(GuideType.BattleRoyale_Team_Rescue);
    }

    /// <summary>Of a country and a region only the region.</summary>
    static void FillArea(InGameNameItem tag, Slither snake)
    {
        if (GameRuntimeMP.IsSingleFree2 || GameRuntimeMP.IsPlayWithTeam && LocalPlayerDatabase.IsNpc(snake.ID)) tag.SetArea(null);
        else if (!tag.HasAreaShown && tag.m_AreaText != null && !string.IsNullOrEmpty(snake.Area))
        {
            string[] words = snake.Area.Split(' ');
            tag.SetArea(words[words.Length == 2 ? 1 : 0]);
        }
    }

    /// <summary>A head in the grass is not given away by its name.</summary>
    static void Fade(InGameNameItem tag, Slither snake, InGameScene scene)
    {
        bool isInGrass = snake.ID != scene.PlayerID && InGameGrass.Inst is { } grass && grass.IsOtherHeadInGrass(snake.ID);
        tag.Group.Alpha = isInGrass || HudBoard.Covers(tag) ? 0 : 1;
    }
}
