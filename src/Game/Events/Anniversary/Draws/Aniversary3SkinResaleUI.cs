/*
 * Shows three reels that are drawn for skins and points. Everything displayed comes through
 * Request, which stores the server's draw info in m_Draw, fills the texts and the reels, and then
 * runs an optional follow-up. It runs on opening, on returning and when the day changes. OnCreated
 * gives the reels their request and mask beforehand, so the reels can send the draws themselves.
 */
using GameMessages;

namespace Game;

/// <summary>The anniversary's three reels, which bring back skins, and points for a store.</summary>
public class Aniversary3SkinResaleUI : UIEventListener, IExample
{
    public CombinationReels m_Reels;
    public List<Sprite> m_Pieces;
    public Text m_Point, m_Time;
    public CommonHelpButton m_HelpButton;
    public SceneObject m_DrawingMask;
    public Aniversary3PointsStoreUI m_PointsStore;
    public Aniversary3SkinResaleAwardsUI m_AllAwards;

    Aniversary3DiamondDrawInfo m_Draw = new();

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OverDayChecker.OnOverDay, () => Request(null));
        Request(null);
    }

    public override void OnComeBackUI() => Request(null);

    /// <summary>
    /// The store opens from the follow-up, so it gets the points of the fresh answer and not those
    /// from before the request.
    /// </summary>
    public void ShowPointStore() => Request(() => Aniversary3PointsStoreUI.Show(m_PointsStore, m_Draw.drawPoint, null));
    public void ShowAllAwards() => UILobby.Show<Aniversary3SkinResaleAwardsUI>(m_AllAwards.Owner);
    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.AniversarySkinResaleProbabilityUI, null, null, null);

    protected override void OnCreated()
    {
        m_HelpButton.m_HelpTableId = SkinResaleActivityUI.TableInfo(SkinResaleActivityType.DiamondDraw).RuleDesc;
        m_Reels.Request = static drawType => new HttpRequestAniversaryDiamondDraw { drawType = drawType };
        m_Reels.ShowMask = m_DrawingMask.SetActive;
    }

    void Request(Action? then) => Opening.Send(new HttpRequestAniversary3DrawInfo(), answer =>
    {
        // Without draw info the screen keeps its old state and the follow-up is not run, so the
        // points store does not open either.
        if (answer.diamondDrawInfo is not { } draw) return;
        (m_Draw, m_Point.Value) = (draw, $"{draw.drawPoint}");
        // The time known to AniversaryData wins over the answer's in this text, while the reels
        // are given the answer's own.
        m_Time.Value = Localization.ActivityTimeFormat
            + (AniversaryData.Inst.KnownTime(OpenModuleType.AniversatySkinResaleActivity) ?? answer.diamondDrawTime).Days();
        // The table and sprites are loaded before Show passes the reels their state.
        m_Reels.Load(LocalResources.AniversaryDiamondDrawActivityTable, m_Pieces, SkinResaleActivityUI.IsFirstSide);
        m_Reels.Show(draw, answer.diamondDrawTime);
        then?.Invoke();
    });

    /// <summary>
    /// Feeds the reels made-up prices directly; m_Draw and the texts stay as they are.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("half-price", () => m_Reels.Show(new() { isHalf = true, onceDrawCost = 30, tenDrawCost = 270, luckyPoint = 31, luckyPointMax = 50 },
            null)) { MadeUp = true },
    ];
}

/// <summary>All that the anniversary's reels can give.</summary>
public class Aniversary3SkinResaleAwardsUI : WonItemsUI
{
    /// <summary>
    /// Takes the first award of each row, from Awards1 or Awards2 by the current side. A row whose
    /// list is empty adds nothing.
    /// </summary>
    public override void OnEnterUI(int param) => SetData([.. LocalResources.AniversaryDiamondDrawActivityTable
        .SelectMany(static row => (SkinResaleActivityUI.IsFirstSide ? row.Awards1 : row.Awards2).Take(1))]);
}
