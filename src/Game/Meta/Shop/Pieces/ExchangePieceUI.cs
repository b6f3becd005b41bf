/*
 * Lists the skins whose pieces may be exchanged and trades the chosen ones for universal pieces.
 * The choice lives in m_ChoseSkinIDs. Rows and buttons change that set and then call UpdateItems,
 * which redraws everything from it and from the player's data. Pressing exchange asks for
 * confirmation first, then ExchangePieceBtnClickSkip sends the chosen skins.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Turns the pieces of skins that the player has for good into universal ones.</summary>
public class ExchangePieceUI : UIEventListener, IExample
{
    const int c_Least = 5;
    const string c_SilenceKey = "ExchangePieceTips";

    public enum Tip { ChooseSome, ChooseMore }

    /// <summary>What the next press chooses.</summary>
    public enum Choice { All, None }

    public SceneObject m_Content, m_ExchangeBtn, m_Lable;
    public ExchangePieceSkinItem m_ItemPrefab;
    public Text m_ExchangeProportion, m_Total;

    public UIState<Tip> m_Tips;
    public UIState<Choice> m_AllChoseBtn;

    /// <summary>By skin, so that a choice never passes to another when the list changes.</summary>
    readonly HashSet<int> m_ChoseSkinIDs = [];

    /// <summary>
    /// A skin counts only if pieces are held, the skin is owned for good and the store has an entry
    /// for buying it for good. The result therefore depends on both player and store data, and
    /// changes with either.
    /// </summary>
    public static SkinPieceInfo[] Exchangeable => Array.FindAll(PlayerInfo?.skinsOwnedPiece ?? [], static held =>
        held is { skinID: not 0, pieceNum: > 0 } && HasForeverOfSkin(held.skinID) && FindSkinStoreItemInfo(held.skinID, StoreData.BuyForeverSec) != null);

    /// <summary>
    /// Filtered through Exchangeable, so an id that stays in the set after its skin has left the
    /// list adds nothing to the total or the request.
    /// </summary>
    SkinPieceInfo[] Chosen => Array.FindAll(Exchangeable, held => m_ChoseSkinIDs.Contains(held.skinID));

    public override void OnEnterUI(int param)
    {
        m_ChoseSkinIDs.Clear();
        // Both listeners are in place before the store data is asked for, so its arrival redraws a
        // list that was first drawn without it.
        Opening.Listen(ref OnStoreInfoChanged, UpdateItems);
        Opening.Listen(ref OnPlayerInfoChanged, UpdateItems);
        InitStoreInfoData();
        UpdateItems();
    }

    public void Choose(int skinID, bool chosen)
    {
        if (chosen) m_ChoseSkinIDs.Add(skinID);
        else m_ChoseSkinIDs.Remove(skinID);
        UpdateItems();
    }

    public void OnClickAllChoseBtn()
    {
        m_ChoseSkinIDs.UnionWith(Exchangeable.Select(static held => held.skinID));
        UpdateItems();
    }

    public void OnClickAllUnChoseBtn()
    {
        m_ChoseSkinIDs.Clear();
        UpdateItems();
    }

    public void ExchangePieceBtnClick() => ConfirmCtrl.Inst.ShowConfirmUI(Localization.StoreExchangeWarning, Localization.CommonShopExchange,
        Opening.Guard(ExchangePieceBtnClickSkip), notRemindPrefs: c_SilenceKey, cancel: Localization.MsgBoxCancel, costs: true);

    /// <summary>
    /// Chosen is read when the claim runs, not when the confirmation opened. The count that comes
    /// back is handed on as one reward of universal pieces.
    /// </summary>
    public void ExchangePieceBtnClickSkip() => Opening.Claim(
        give => ExchangePiece(Array.ConvertAll(Chosen, static held => held.skinID),
            count => give([new() { itemID = DropItem.UniversalPieces, itemCount = count }])),
        OnClickAllUnChoseBtn);

    public void OnShowPrompt() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.ExchangePiecePrompt, null, null, null);

    void UpdateItems()
    {
        SkinPieceInfo[] all = Exchangeable, chosen = Chosen;
        int total = chosen.Sum(static held => held.pieceNum);
        m_Content.Fill(m_ItemPrefab, all, (row, held) => row.UpdateInfo(held, m_ChoseSkinIDs.Contains(held.skinID)));
        m_Lable.SetActive(all.Length == 0);
        m_AllChoseBtn.m_Widget.Owner.SetActive(all.Length > 0);
        // With 2 of 3 rows chosen the button offers All, with 3 of 3 None. An empty list also
        // gives None, but the line above has hidden the button.
        m_AllChoseBtn.State = chosen.Length == all.Length ? Choice.None : Choice.All;
        m_Total.Value = $"{total}";
        // A total of 0 asks to choose some, 3 asks for more, and from 5 on the tip gives way to
        // the exchange button.
        m_Tips.m_Widget.Owner.SetActive(total < c_Least);
        m_Tips.State = total == 0 ? Tip.ChooseSome : Tip.ChooseMore;
        m_ExchangeBtn.SetActive(total >= c_Least);
        // Reading all[0] needs this check: a total of 5 or more proves that the list has a row.
        // The proportion shown is that of the first listed skin.
        m_ExchangeProportion.Value = total < c_Least ? ""
            : StringUtility.Format(Localization.ExchangeProportion, LocalResources.SkinTable.Get(all[0].skinID).ExchangeNum);
    }

    IEnumerable<ExampleState> IExample.States => [new("chosen", OnClickAllChoseBtn)];
}
