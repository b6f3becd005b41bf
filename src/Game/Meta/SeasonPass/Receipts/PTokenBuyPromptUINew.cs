/*
 * Shows a single award that was just claimed, which ShowConfirmInfo takes from the dialog's data,
 * names by its level, receives and presents.
 */
using GameMessages;

namespace Game;

/// <summary>Presents the one award of a claim.</summary>
public class PTokenBuyPromptUINew : PTokenReceipt, IConfirmDialog, IExample
{
    IEnumerable<ExampleState> IExample.States =>
    [
        new("coins", () => Present(new() { itemID = 1, itemCount = 800 })),
        new("exchanged", () => Present(new() { itemID = 113034, itemCount = 1, exchangeItemID = 4, exchangeItemCount = 30 })),
    ];

    /// <summary>The data is the award.</summary>
    public void ShowConfirmInfo(Confirmation info)
    {
        ItemInfo award = info.Data as ItemInfo ?? new();
        // The level comes from a static field and not from the data, so it has to be set before
        // the dialog is shown, as ShowExample does.
        m_LevelAwardName.Value = StringUtility.Format(Localization.PTokenLevelAwardTips, PTokenAwardItemNew.AwardLevel);
        Receive(award);
        Present(award);
    }

    void IExample.ShowExample()
    {
        PTokenAwardItemNew.AwardLevel = 8;
        ShowConfirmInfo(new(ConfirmType.PTokenBuyPromptUINew, new ItemInfo { itemID = 21005, itemCount = 1 }, null, null, null));
    }
}
