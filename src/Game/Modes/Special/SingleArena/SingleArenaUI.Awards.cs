/*
 * Draws the prize side of a run and opens its chest. RefreshUI calls ShowAwards, which chooses the
 * grids and buttons by matchEndStatus and getAwardStatus. OnBoxClick claims the chest, marks the
 * run as taken and redraws, and the button for another run then replaces that of the chest.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// While the run goes on, what it has brought and what the next win adds; after it, all that its chest holds.
public partial class SingleArenaUI
{
    public SingleArenaAwardItem m_AwardItem;
    public SceneObject m_RightTopObj, m_CurrentAwardGrid, m_RightDownObj, m_NextAwardGrid;
    public SceneObject m_RightObj, m_FinalAwardGridUp, m_FinalAwardGridDown;
    public BoxSprite m_Box;
    public SceneObject m_BoxButton, m_AgainButton;
    public BoxOpenUI m_BoxOpenUI;

    public void OnBoxClick()
    {
        if (MySingleArenaInfo is not { getAwardStatus: 0 } run) return;
        Opening.OnceForPlayer(new HttpRequestSingleArenaReceive(), answer =>
        {
            if (!answer.success) return;
            // Must come before the redraw, which reads it to open the box and change the buttons;
            // it also stops a second claim at the guard above.
            run.getAwardStatus = 1;
            RefreshUI();
            BoxOpenUI.Show(m_BoxOpenUI, run.awardList.At(run.winCount)?.boxID ?? 0, answer.items, null);
        });
    }

    /// <summary>Leads to the page on which the next run is bought.</summary>
    public void OnAgainClick()
    {
        Owner.Get<UIPage>()?.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.SingleArenaEnter);
    }

    void ShowAwards(HttpResponseSingleArenaInfo run)
    {
        if (run.awardList.At(run.winCount) is not { } now) return;
        bool ended = run.matchEndStatus == 1, taken = ended && run.getAwardStatus == 1;
        m_RightObj.SetActive(ended);
        m_RightTopObj.SetActive(!ended);
        m_RightDownObj.SetActive(!ended);
        if (ended)
        {
            // Four prizes are split two and two. Otherwise three go above and the rest below: five
            // give 3 and 2, three leave the lower grid empty and hidden.
            int upper = now.items.Length == 4 ? 2 : 3;
            Show(m_FinalAwardGridUp, now.items.Take(upper));
            Show(m_FinalAwardGridDown, now.items.Skip(upper));
            m_FinalAwardGridDown.SetActive(now.items.Length > upper);
        }
        else
        {
            Show(m_CurrentAwardGrid, now.items);
            // After the last tier there is no next one, so the present tier's own addItems are
            // shown.
            SingleArenaAward next = run.awardList.At(run.winCount + 1) ?? now;
            m_NextAwardGrid.Fill(m_AwardItem, next.addItems, (tile, item) =>
            {
                // The glow is looked up by itemID in the next tier's full list; a prize not found
                // there gets 0 and does not glow.
                tile.SetInfo(item.itemID, item.itemCount, Array.Find(next.items, prize => prize.itemID == item.itemID)?.glow ?? 0);
                tile.m_DropItem.ChangeX2Plus();
            });
        }
        m_Box.SetBoxId(now.boxID);
        if (taken) m_Box.OpenBox();
        m_Box.Owner.Get<Animator>()?.Play(taken ? "Rest" : "Box_depot2");
        m_BoxButton.SetActive(ended && !taken);
        m_AgainButton.SetActive(taken);
    }

    void Show(SceneObject grid, IEnumerable<SingleArenaAwardItemInfo> items) =>
        grid.Fill(m_AwardItem, items, static (tile, item) => tile.SetInfo(item.itemID, item.itemCount, 0));
}
