using System.Diagnostics.CodeAnalysis;
using GameMessages;

namespace Game;

// Packs offered to this player alone, for a limited time.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnDirectionalGiftDataChanged;
    public static VoidCallback? OnFirstRechargeGiftDataChanged;

    public const string FirstRechargeShownKey = "FirstRechargeGiftLastExpiredTime";

    public static DirectionalGift? GiftOf(DirectionalGiftEnum type) => type switch
    {
        DirectionalGiftEnum.LuckyToy => LuckyToyGift,
        DirectionalGiftEnum.RandomStore => RandomStoreGift,
        DirectionalGiftEnum.Evolution => EvolutionGift,
        DirectionalGiftEnum.FirstRecharge => FirstRechargeGift,
        _ => null,
    };

    public static bool IsOpen([NotNullWhen(true)] DirectionalGift? gift) => gift is { giftId: > 0, expiredTimeLeft: > 0 };

    /// <summary>The offer is open and the player has not been shown it.</summary>
    public static bool IsDirectionalGiftOpening(DirectionalGift? gift) => IsOpen(gift) && !gift.isShowed;

    public static bool IsFristCheckDirectionalGift() => (LuckyToyGift ?? RandomStoreGift ?? EvolutionGift ?? FirstRechargeGift) == null;

    /// <summary>Whether there may be a new offer to fetch.</summary>
    public static bool CheckDirectionalGiftState(DirectionalGiftEnum type) => type == DirectionalGiftEnum.Login ? IsFristCheckDirectionalGift()
        : GiftOf(type) is not { } gift || !IsOpen(gift) && gift.refreshTimeLeft < 1;

    /// <summary>Fetches the offer if there may be a new one; otherwise that counts as failed.</summary>
    public static void CheckDirectionalGift(DirectionalGiftEnum type, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        if (!CheckDirectionalGiftState(type)) onFailure?.Invoke();
        else if (type == DirectionalGiftEnum.Login) Ask(new HttpRequestDirectionalGiftForLogin(), TakeLoginGifts, onSuccess, onFailure);
        else Ask(new HttpRequestDirectionalGift { type = (int)type }, answer =>
        {
            switch (type)
            {
                case DirectionalGiftEnum.LuckyToy: LuckyToyGift = answer.gift; break;
                case DirectionalGiftEnum.RandomStore: RandomStoreGift = answer.gift; break;
                case DirectionalGiftEnum.Evolution: EvolutionGift = answer.gift; break;
                case DirectionalGiftEnum.FirstRecharge: FirstRechargeGift = answer.gift; break;
            }
            OnDirectionalGiftDataChanged.Raise();
        }, onSuccess, onFailure);
    }

    static void TakeLoginGifts(HttpResponseDirectionalGifts answer)
    {
        (LuckyToyGift, RandomStoreGift) = (answer.luckyToyGift, answer.randomStoreGift);
        (EvolutionGift, FirstRechargeGift) = (answer.evolutionGift, answer.firstRechargeGift);
        // Logging in pops none of these up.
        foreach (DirectionalGift? gift in (ReadOnlySpan<DirectionalGift?>)[LuckyToyGift, RandomStoreGift, EvolutionGift])
            gift?.isShowed = true;
        CheckFirstRechargeGift();
        OnDirectionalGiftDataChanged.Raise();
    }

    /// <summary>An offer counts as shown when the one shown last ended at the same time.</summary>
    public static void CheckFirstRechargeGift()
    {
        if (FirstRechargeGift is { giftId: > 0 } gift && Store.Has(FirstRechargeShownKey) && Store.Get(FirstRechargeShownKey, 0) == gift.expiredTimeStamp)
            gift.isShowed = true;
        OnFirstRechargeGiftDataChanged.Raise();
    }

    public static void ShowDirectionalGift(DirectionalGiftEnum type, VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        if (IsDirectionalGiftOpening(GiftOf(type))) ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.DirectionalGift, type, null, null);
    }

    /// <summary>Warns of an open offer that ends within the hour.</summary>
    public static void CheckDirectionalGiftSoonExpire(DirectionalGiftEnum type)
    {
        if (type != DirectionalGiftEnum.FirstRecharge && GiftOf(type) is { expiredTimeLeft: < UtcTimeStamp.HOURSECOND } gift && IsOpen(gift))
            ConfirmCtrl.Inst?.ShowConfirmUI(ConfirmType.DirectionalGiftSoonExpire, type, null, null);
    }
}
