namespace Game;

// The ways on from the results.
public partial class InGameSummaryUI
{
    /// <summary>A benefit is about to be given, and would be lost by leaving.</summary>
    bool Waits => this.IsWaiting(DelayTryGetJackpotBenefit);

    public virtual void BackToLobdy()
    {
        if (Waits) return;
        InGameScene.Inst?.BackToLobby();
    }

    public void BackToCustomRoom()
    {
        PlayedMatch.Current.ComeBackCustomRoom = true;
        BackToLobdy();
    }

    public void OnPlayAgainClick() => NextMatch.Start(this);
    public void OnMultiPlayerPlayAgainClick() => NextMatch.Start(this);

    /// <summary>The next match of the same mode.</summary>
    public virtual void OnContinue()
    {
        if (Waits) return;
        PotentialFriends.Inst?.Clear();
        if (GameRuntimeMP.JackpotMode && GameRuntimeMP.JackportGameOverSummary != null) OnJackpotContinue();
        else NextMatch.Start(this);
    }

    public void OnJackpotContinue()
    {
        if (m_PlayInfoRefreshed) OpenRoom();
        else LocalPlayerDatabase.RefreshPlayerInfo(OpenRoom);

        void OpenRoom()
        {
            if (LocalPlayerDatabase.JackpotInfo != null) OnTryOpenJackpotRoom();
            else LocalPlayerDatabase.RefreshJackpotInfo(OnTryOpenJackpotRoom);
        }
    }

    public void OnTryOpenJackpotRoom() => JackpotRoomsUI.TryOpenRoom(GameRuntimeMP.JackportGameOverSummary?.jackpotLevel ?? 0, room =>
    {
        PlayedMatch.Current.JackpotContinueLevel = room.Id;
        BackToLobdy();
    }, BackToLobdy);

    /// <summary>A page has given one of the free flowers.</summary>
    public void OnSendFlowerSuccess() => ShowFreeFlowers();

    /// <summary>The day's, while the page has a button that still gives one: the match's own count is gone as soon as its rewards have come.</summary>
    public void ShowFreeFlowers()
    {
        bool gives = CurrentPage is { m_ShowFreeFlower: true } page && page.Owner.GetAllBelow<InGameFlowerButton>().Exists(static button => button.m_CanSendFlowerFree);
        int left = gives ? LocalPlayerDatabase.Settings?.freeFlowers ?? 0 : 0;
        m_FreeFlower?.SetActive(left > 0);
        m_FreeFlowerText?.Value = NumberText.Of(left);
    }
}
