/*
 * Shows the two families with their votes and sends the player's daily vote. While the tab is
 * shown and the vote is open, a poll asks for the totals; both its answers and those to a real
 * vote go through TakeTotals, which writes into the shared record and redraws. RefreshUI then
 * hands each SkinResaleCandidate its family and whether it has won. Once the vote closes, the poll
 * stops and asks for the record if that has no winner yet.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One vote a day for one of two families.</summary>
public class SkinResaleVoteActivity : RecordTab
{
    const float c_PollSeconds = 5;

    public SkinResaleCandidate[] m_Candidates;
    public Image m_ABar;
    public Text m_ACount, m_BCount, m_AwardCount;

    protected override ref VoidCallback? Changed => ref OnSkinResaleActivityChanged;

    public override void RefreshUI()
    {
        if (SkinResaleActivity is not { voteInfo: { } votes } record) return;
        SkinResaleActivitysTableInfo row = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.Vote);
        // A residenceID of 0 means that no winner is set; without this check the second family
        // would be marked, as IsFirstSide is then false.
        bool decided = record.residenceID > 0;
        m_Candidates[0].Show(row.Residence1Id, decided && SkinResaleActivityUI.IsFirstSide);
        m_Candidates[1].Show(row.Residence2Id, decided && !SkinResaleActivityUI.IsFirstSide);
        (m_ACount.Value, m_BCount.Value) = (StringUtility.FormatAmount(votes.residenc1Votes), StringUtility.FormatAmount(votes.residenc2Votes));
        // The added 1 avoids a division by zero before the first vote. With 300 votes to 100 the
        // bar is filled to 300 / 401, about 0.75.
        m_ABar.FillAmount = votes.residenc1Votes / (1f + votes.residenc1Votes + votes.residenc2Votes);
        m_AwardCount.Value = $"x{votes.awardCount}";
        Facts.Show(row.RuleDesc, record.voteTime is { } time ? new(time.beginDate, time.earlyEndDate) : null);
    }

    /// <summary>
    /// The value select counts from 1, for the server as for m_Candidates[select - 1], so the
    /// buttons must pass 1 or 2.
    /// </summary>
    public void OnSelectClicked(int select)
    {
        if (SkinResaleActivity?.voteInfo is not { } votes) return;
        if (SkinResaleActivityUI.VoteClosed) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (votes.voteToday != 0) UILobby.Current?.ShowTips(Localization.VotedToday);
        else
        {
            VoidCallback cheer = this.WhileShown().Guard(m_Candidates[select - 1].Cheer);
            Opening.OnceForPlayer(new HttpRequestSkinResaleVote { select = select, count = 1 }, answer =>
            {
                TakeTotals(answer);
                // TakeTotals changes just the two totals, so the record is fetched again for the
                // rest, such as voteToday, which greys the button.
                RefreshSkinResaleActivityInfo(cheer);
            });
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UIScope shown = this.WhileShown();
        shown.Poll(c_PollSeconds, c_PollSeconds, poller =>
        {
            if (!SkinResaleActivityUI.VoteClosed)
            {
                // A vote of none only asks for the totals.
                shown.SendNoWait(new HttpRequestSkinResaleVote { select = 1 }, TakeTotals, () => poller.Next());
                return;
            }
            poller.Stop();
            // It has closed under the player's eyes, who wants to see the winner.
            if (SkinResaleActivity is { residenceID: 0 }) RefreshSkinResaleActivityInfo();
        });
    }

    /// <summary>A late answer must not lower them.</summary>
    void TakeTotals(HttpResponseSkinResaleVote answer)
    {
        if (SkinResaleActivity?.voteInfo is not { } votes || answer.info == null) return;
        // If 120 is shown and an older answer brings 118, 120 stays.
        votes.residenc1Votes = Math.Max(votes.residenc1Votes, answer.info.residenc1Votes);
        votes.residenc2Votes = Math.Max(votes.residenc2Votes, answer.info.residenc2Votes);
        TryRefreshUI();
    }
}

/// <summary>A family that stands for the vote, led by its foremost skin in the store.</summary>
public class SkinResaleCandidate : Component
{
    public Hero m_Hero;
    public Text m_ResidenceName, m_SkillDesc;
    public SceneObject m_VoteBtn, m_WinMark, m_GetAwardFX;

    List<int> m_Skins = [];

    public void Show(int residenceID, bool hasWon)
    {
        // A skin without a row in the store has a null position, which sorts last in descending
        // order: positions 3, none and 7 come out as 7, 3, none. The first one gives the portrait
        // and the skill text.
        m_Skins = [.. SkinItems.OfFamily(residenceID).OrderByDescending(static id => LocalResources.StoreTable.Find(row => row.skinID == id)?.pos)];
        SkinInfo? leader = LocalResources.SkinTable.Find(m_Skins.FirstOrDefault());
        m_Hero.Wear(leader?.HeadSpritePath ?? "");
        m_Hero.Mood = hasWon ? Hero.Expression.Cheer : Hero.Expression.Smile;
        m_ResidenceName.Value = LocalResources.ResidenceTable.Find(residenceID)?.Name ?? "";
        m_SkillDesc.Value = LocalResources.SkillTable.Find(leader?.SkillID ?? 0) is { } talent ? $"{talent.Desc}\n{talent.DescObtain}" : "";
        m_VoteBtn.SetActive(!SkinResaleActivityUI.VoteClosed);
        // Grey is only a look here: the button stays active, and a click after today's vote is
        // answered with a tip by OnSelectClicked.
        m_VoteBtn.Get<Image>()!.Grey = SkinResaleActivity?.voteInfo is not { voteToday: 0 };
        m_WinMark.SetActive(hasWon);
    }

    public void Cheer() => m_GetAwardFX.Copy(m_Hero.Owner);
    public void OnShowResidenceSkinsClicked() => SkinResaleActivityUI.ShowResidenceSkinUI(m_Skins);
}
