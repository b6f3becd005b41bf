/*
 * Shows the pack's price, contents and state, and takes it from purchase to receipt. SetData gives
 * the state to start from; a purchase sets the bought state and goes straight on to OnReceive,
 * whose claim ends in the received state.
 */
using GameMessages;

namespace Game;

/// <summary>The skin event's pack of tickets, sold once for real money.</summary>
public class LuckyToyGiftPage : UIEventListener, IExample
{
    public const int GoodsID = 900002;
    const int c_Bought = 1, c_Received = 2;

    /// <summary>Not bought, bought, received.</summary>
    public UIStateItem m_States;
    public Text m_PriceText;
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    public void SetData(int state, int[] itemIds, int[] counts)
    {
        m_States.State = state;
        m_PriceText.Value = LocalResources.GoodsTable.Get(GoodsID).PriceText;
        m_Items.Fill(m_Tile, SkinItems.Zip(itemIds, counts));
    }

    public void DoPayLuckyToyGift() => PaymentUtility.Buy(GoodsID, _ =>
    {
        // Set before the claim, so that if the claim doesn't succeed the page still shows the pack
        // as bought and not yet received.
        m_States.State = c_Bought;
        OnReceive();
    });

    public void OnReceive() => Opening.Claim(new HttpRequestLuckyToyGiftAward(), static answer =>
    {
        LocalPlayerDatabase.RefreshSkinActivity();
        return answer.items;
    }, () => m_States.State = c_Received);

    string IExample.Event => nameof(OpenModuleType.SkinActivityUp);

    /// <summary>
    /// The activity has to be loaded first, because both the state and the id of the row with the
    /// awards come from it.
    /// </summary>
    void IExample.ShowExample() => LocalPlayerDatabase.RefreshSkinActivity(() =>
    {
        UpFrameInfo info = LocalPlayerDatabase.SkinActivity!.upFrameInfo;
        SkinActivityInfo row = LocalResources.SkinActivityTable.Get((int)info.luckyToyGiftActivityId);
        SetData(info.luckyToyGiftState, row.Awards, row.Counts);
    });

    IEnumerable<ExampleState> IExample.States => [new("received", () => m_States.State = c_Received)];
}
