/*
 * Lets the player choose how many units of energy to buy, shows the cost, and sends the purchase
 * if the contest still runs and the diamonds suffice. Prices, limits and energy come from the
 * shared CampAgainstUI.m_BaseInfo; OnBought writes the answer back there and raises the common
 * refresh, which redraws this panel along with the other listeners.
 */
using GameMessages;

namespace Game;

/// <summary>Sells energy for diamonds, so often a day.</summary>
public class CampChargeUI : Component, IExample
{
    public int m_HelpID;
    public Text m_HelpTitle, m_HelpText, m_BuyCount, m_Cost, m_EnergyPerCount;
    public NumInputWidget m_NumInput;

    public UIState<Stock> m_BuyState;

    /// <summary>
    /// Is 0 until the player's info is answered.
    /// </summary>
    static int Price => CampAgainstUI.m_BaseInfo?.buyDiamonds ?? 0;

    string IExample.Event => nameof(OpenModuleType.CampAgainst);

    public void OnClickBuy()
    {
        int count = m_NumInput.CurNum;
        // Written as a negation so that a missing endTS counts as too late: a comparison with null
        // is false.
        if (!(UtcTimeStamp.Now <= CampAgainstUI.m_OtherInfo?.endTS)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (ConfirmCtrl.IsDiamondEnough(LocalPlayerDatabase.PlayerInfo?.diamonds ?? 0, count * Price))
            this.WhileShown().OnceForPlayer(new HttpRequestCampBuyEnergy { count = count }, answer => OnBought(answer, count));
    }

    protected override void OnCreated()
    {
        m_NumInput.OnNumChange += ShowCost;
        if (LocalResources.HelpDescriptionTable.Find(m_HelpID) is { } help)
            (m_HelpTitle.Value, m_HelpText.Value) = (help.Title, help.Description);
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref CampAgainstUI.m_OnRefresh, UpdateContent);
        // Not what was looked at last time.
        m_NumInput.CurNum = 1;
        // Shows what is already known, instead of waiting for the next refresh.
        UpdateContent();
    }

    void ShowCost(int count) => m_Cost.Value = $"{count * Price}";

    void UpdateContent()
    {
        // Needs at least two numbers in buyProg, bought and limit; with fewer, or before the
        // answer, the panel stays as it is.
        if (CampAgainstUI.m_BaseInfo is not { buyProg: [int bought, int limit, ..] } mine) return;
        m_BuyCount.Value = StringUtility.Format(Localization.TodayBuyCount, bought, limit);
        m_EnergyPerCount.Value = StringUtility.Format(Localization.EnergyPerCount, mine.energyPerCount);
        // The number can go up to what is left today: 3 bought of 10 leaves 7.
        m_NumInput.init(m_NumInput.CurNum, limit - bought, 1);
        // A new answer may change the price while the number stays the same, so the cost is
        // written here as well.
        ShowCost(m_NumInput.CurNum);
        m_BuyState.State = bought >= limit ? Stock.SoldOut : Stock.OnSale;
    }

    void OnBought(HttpResponseCampBuyEnergy answer, int count)
    {
        if (CampAgainstUI.m_BaseInfo is not { } mine) return;
        UILobby.Current?.ShowTips(Localization.BuySuccessTxt + StringUtility.Format(Localization.EnergyPlusTips, count * mine.energyPerCount));
        (mine.buyProg, m_NumInput.CurNum) = (answer.buyedProg, 1);
        // Raises the refresh, so buyProg has to be set before it, or the panel would redraw with
        // the old count.
        CampAgainstUI.SetMyEnergy(answer.myEnergy);
        // Uses the count that was sent, since the input is back at 1 by now.
        DataAnalytics.Buy("CampAgainstEnergy", count, Price * count);
        LocalPlayerDatabase.RefreshAssetsInfo();
    }

    void IExample.ShowExample() => CampAgainstUI.RefreshAllInfo();
}
