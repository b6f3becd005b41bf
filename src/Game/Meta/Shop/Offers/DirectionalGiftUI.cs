/*
 * Opens the view that fits the kind of offer and fills it from the database. ShowConfirmInfo
 * checks the kind, and Show switches the view and hands the offer to whichever item components lie
 * below it. The example states go the same way: Pretend first puts a made-up offer into the
 * database's field, where Show then finds it.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows one of the offers that are made to this player alone. The confirmation's data is its kind.</summary>
public class DirectionalGiftUI : UIEventListener, IConfirmDialog, IExample
{
    /// <summary>The kinds that have a view, numbered as the servers do.</summary>
    public enum View
    {
        /// <summary>
        /// The values are those of DirectionalGiftEnum, so that a kind can be cast to its view. A
        /// new kind needs a member here too.
        /// </summary>
        LuckyToy = DirectionalGiftEnum.LuckyToy,
        RandomStore = DirectionalGiftEnum.RandomStore,
        Evolution = DirectionalGiftEnum.Evolution,
        FirstRecharge = DirectionalGiftEnum.FirstRecharge,
        Cloth = DirectionalGiftEnum.ClothActivity,
    }

    public UIState<View> m_UiStateItem;

    public void ShowConfirmInfo(Confirmation info)
    {
        // Login is treated as a sign that the caller set no kind, and is logged. Data of another
        // type is ignored without a word.
        if (info.Data is DirectionalGiftEnum.Login) Debugger.LogError("DirectionalGiftUI 没有设置 Type 类型");
        else if (info.Data is DirectionalGiftEnum type) Show(type);
    }

    void Show(DirectionalGiftEnum type)
    {
        // The view is switched before its components are looked up, and stays switched even if
        // there turns out to be no offer.
        m_UiStateItem.State = (View)type;
        SceneObject views = m_UiStateItem.m_Widget.Owner;
        // This view takes no DirectionalGift, so it is filled before the return for a missing one.
        views.GetBelow<ClothActivityGiftItem>()?.SetData();
        if (GiftOf(type) is not { } gift) return;
        views.GetBelow<DirectionalGiftItem>()?.SetData(gift);
        views.GetBelow<FirstRechargeGiftItem>()?.SetData(gift);
    }

    /// <summary>
    /// A price of 3 instead of 30 goes with a rebate of 10, which DirectionalGiftItem writes as 1折.
    /// </summary>
    internal static DirectionalGift Example(DirectionalGiftEnum type) => new()
    {
        type = (int)type, giftId = 1, goodsId = 810001, price = 3, oldPrice = 30, rebate = 10, items = [10, 2, 1], counts = [5, 60, 2000],
        expiredTimeStamp = UtcTimeStamp.Now + 3 * UtcTimeStamp.HOURSECOND,
    };

    void IExample.ShowExample() => Pretend(DirectionalGiftEnum.LuckyToy, ref LuckyToyGift, shown: true);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("wrapped", () => Pretend(DirectionalGiftEnum.RandomStore, ref RandomStoreGift, shown: false)) { MadeUp = true },
        new("evolution", () => Pretend(DirectionalGiftEnum.Evolution, ref EvolutionGift, shown: true)) { MadeUp = true },
        new("first", () => Pretend(DirectionalGiftEnum.FirstRecharge, ref FirstRechargeGift, shown: true)) { MadeUp = true },
        new("cloth", () => RefreshClothActivity(() => Show(DirectionalGiftEnum.ClothActivity)), nameof(OpenModuleType.ClothActivityUp)),
    ];

    /// <summary>
    /// The gift comes by reference because the database's own field must be replaced: Show takes no
    /// offer but looks it up by kind. With shown false the offer appears wrapped.
    /// </summary>
    void Pretend(DirectionalGiftEnum type, ref DirectionalGift? gift, bool shown)
    {
        gift = Example(type);
        // The servers have made no such offer, so it can't be paid for.
        (gift.giftId, gift.isShowed) = (0, shown);
        Show(type);
    }
}
