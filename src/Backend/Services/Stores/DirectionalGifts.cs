using Engine;
using GameMessages;

namespace Backend;

/// <summary>Offers that follow what a player has just done. None is made yet.</summary>
sealed class DirectionalGifts : Service
{
    [Unbuilt]
    public void Offer(HttpRequestDirectionalGift request) { }

    [Unbuilt]
    public void AtLogin(HttpRequestDirectionalGiftForLogin request) { }
}
