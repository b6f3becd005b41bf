using Engine;
using GameMessages;

namespace Backend;

/// <summary>Packs with a pendant, for money. None is on offer yet.</summary>
sealed class PendantGifts : Service
{
    [Unbuilt]
    public void List(HttpRequestHangWidgetGifts request) { }
}
