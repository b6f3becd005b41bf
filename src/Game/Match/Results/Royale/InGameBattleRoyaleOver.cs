using GameMessages;

namespace Game;

/// <summary>The end of a battle royale: the place and what it brought, page by page, and then the ways on. That of teams derives from it.</summary>
public partial class InGameBattleRoyaleOver : Component
{
    const int c_LastBadgedRank = 8, c_FinalTwo = 2;

    /// <summary>The place when it is among the first eight, and when it isn't.</summary>
    public UIRankText m_RankTextFirst8, m_RankText;
    public UIStateItem m_RankEffect;
    public SceneObject m_Shadow, m_Light;
    public Text m_Title, m_KillText;

    /// <summary>A medal for the place, and one for the kills.</summary>
    public SceneObject m_CupsLayout;
    public InGameOtherResultItem m_ResultItem;
    public BRAchievementTips? m_AchievesTips;

    /// <summary>Explains the mode.</summary>
    public CommonHelpButton m_Rules;
    public AudioItem m_Audio;

    /// <summary>Holds the ways on. Its template calls <see cref="DelayShowButton"/> when it appears.</summary>
    public SceneObject m_Buttons;
    public SceneObject m_PlayAgain, m_Witness, m_ChildProtectedTips;
    public SceneObject? m_ShareButton;

    /// <summary>Takes the place of playing again after a custom room's match. It leads to the list of rooms, where the room waits for another.</summary>
    public SceneObject? m_BackToCustomRoom;

    /// <summary>The winner's, which has a page of its own. Who goes on before that hears of it all the same.</summary>
    [NonSerialized] public Presentation? Prize;

    protected int m_Rank;

    protected static SpecialGameType Variant => GameRuntimeMP.ResponseStartGame?.specType ?? SpecialGameType.DEFAULT;

    public virtual void DelayShowButton()
    {
        m_PlayAgain.SetActive(NextMatch.IsOffered(Again.Gather));
        m_BackToCustomRoom?.SetActive(GameRuntimeMP.IsCustomRoom);
        // Once the time is over nobody is left to watch.
        m_Witness.SetActive(!GameRuntimeMP.WitnessMode && m_Rank > c_FinalTwo && InGameScene.Inst is not { TimeLeft: <= 0 });
        if (GameRuntimeMP.EnableShareInGame && m_Rank == 1)
        {
            m_ShareButton?.SetActive(true);
            SetShareInfo();
        }
        m_PlayAgain.Parent!.SetActive(true);
    }

    public void PlayAgain()
    {
        if (LocalPlayerDatabase.Settings?.messTime is { } hours && MessLobbyMainUI.IsOpen(hours.beginDate, hours.continuedTime)) NextMatch.Start(this);
    }

    /// <summary>Watches those who are left.</summary>
    public void Witness()
    {
        if (GameRuntimeMP.ResponseStartGame is { } start)
            EnterMainGame.Inst?.StartGame((uint)start.teamOrderID, JoinType.JOIN_WITNESS, mode: GamePlayMode.BATTLEROYALE, teamID: start.areaIP?.room ?? 0);
    }

    public virtual void BackToLobdy() => InGameScene.Inst?.BackToLobby();

    public void BackToCustomRoom()
    {
        PlayedMatch.Current.ComeBackCustomRoom = true;
        BackToLobdy();
    }

    public virtual void SetShareInfo() => SharePreviewInfo.OfMine(SharePreviewInfo.ShareType.BattleRoyale)?.SetBattleRoyaleRank();

    protected override void OnCreated()
    {
        foreach (SceneObject? hidden in (SceneObject?[])[m_RankPage, m_GradeUpPage, m_ShareButton, m_Buttons, m_Container.Owner, m_AchievesTips?.Owner])
            hidden?.SetActive(false);
        m_Rules.m_HelpTableId = GameRuntimeMP.Mode.Rule;
    }

    protected override void OnStart()
    {
        m_PlayAgain.Parent!.SetActive(false);
        m_PageIdx = c_PlaceStep;
        Prize = this.WhileShown().Present(GameRuntimeMP.GameRewards?.firstAward?.items ?? []);
        ShowResult();
    }

    public virtual void ShowResult()
    {
        if (GameRuntimeMP.BattleRoyaleOver is not { } result) return;
        m_Rank = result.rank;
        SetInfo(result.rank, result.kill, result.score);
        m_ResultItem.SetPlayerInfo(result.nameInfo, true);
        SoundManager.PlayOnce(m_Audio);
    }

    protected virtual void SetInfo(int rank, int killCount, int score)
    {
        m_Title.Value = rank == 1 ? Localization.BattleRoyaleWin : Localization.BattleRoyaleLose;
        // Spectators read the result of whoever is left.
        if (rank == 1 && GameRuntimeMP.WitnessMode) m_Title.Value = "最后的赢家诞生！";
        LargeRank.Write(m_RankTextFirst8, rank, rank <= c_LastBadgedRank);
        LargeRank.Write(m_RankText, rank, rank > c_LastBadgedRank);
        m_KillText.Value = NumberText.Of(killCount);
        Debugger.Log($"SetInfo rank:{rank},  {m_RankTextFirst8.text},  {m_RankText.text},  {m_KillText.Value}");
        LargeRank.Decorate(rank, m_RankEffect, m_Light, m_Shadow);
        SetCups(m_CupsLayout, rank);
        SetAchievement();
    }

    /// <summary>The cup for the place, and the one for the kills.</summary>
    protected virtual int[] GetCups(out int kill)
    {
        kill = GameRuntimeMP.BattleRoyaleOver?.kill ?? 0;
        return GameRuntimeMP.BattleRoyaleOver is { } result && LocalPlayerDatabase.Settings is { } settings
            ? CupsFor(result.rank, settings.brRankMedal, kill, settings.brKillMedal) : [0, 0];
    }

    /// <summary>The lists say what three, two and one cups take.</summary>
    protected static int[] CupsFor(int rank, int[] ranks, int kill, int[] kills) =>
        [CupMedals.CupsFor(ranks, needed => rank <= needed), CupMedals.CupsFor(kills, needed => kill >= needed)];

    protected void SetCups(SceneObject? cupsLayout, int rank)
    {
        int[] cups = GetCups(out _);
        foreach ((int i, SceneObject place) in (cupsLayout?.Children ?? []).Index())
        {
            place.GetBelow<InGameMedalItem>(inactiveToo: true)?.SetInfo((byte)cups.At(i), rank, 0);
            place.SetActive(cups.At(i) > 0);
        }
    }

    void SetAchievement()
    {
        List<BattleRoyaleAchievement> achieved = BRAchievementTips.Find(GameRuntimeMP.BattleRoyaleOver?.achieves, isTeam: false);
        m_AchievesTips?.Owner.SetActive(achieved.Count > 0 && !GameRuntimeMP.IsOfficialCompetition);
        m_AchievesTips?.SetInfo(achieved);
    }
}
