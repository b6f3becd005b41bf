using GameMessages;

namespace Game;

/// <summary>The servers hand out many awards in batches. This asks for one after another, until none remains.</summary>
public static class PTokenBatches
{
    /// <summary>Against servers that never come to an end.</summary>
    public const int MostFollowUps = 298;

    public static void Follow(UIScope scope, HttpResponseBatchReceiveLvlRewardNew first, Action<ItemInfo[]> onBatch, Action onEnd) =>
        Follow(scope, first, static () => new HttpRequestBatchReceiveLvlRewardNew(), static batch => (batch.rewards, batch.remainReceive), onBatch, onEnd);

    /// <summary>The same for the earlier pass.</summary>
    public static void Follow(UIScope scope, HttpResponseBatchReceiveLvlReward first, Action<ItemInfo[]> onBatch, Action onEnd) =>
        Follow(scope, first, static () => new HttpRequestBatchReceiveLvlReward(), static batch => (batch.rewards, batch.remainReceive), onBatch, onEnd);

    /// <summary>Ends once, in whatever way. When the receipt is closed early, the rest stays to be claimed.</summary>
    static void Follow<T>(UIScope scope, T first, Func<HttpRequestBase<T>> next, Func<T, (ItemInfo[]? Items, bool More)> read,
        Action<ItemInfo[]> onBatch, Action onEnd) where T : HttpResponseBase, new()
    {
        int asked = 0;
        VoidCallback end = scope.Finally(onEnd.Invoke);
        Take(first);

        void Take(T batch)
        {
            (ItemInfo[]? items, bool more) = read(batch);
            if (scope.Ended)
            {
                // It was on its way when the receipt was closed.
                Presentation.Tell(items ?? []);
                return;
            }
            onBatch(items ?? []);
            if (more && ++asked <= MostFollowUps) GameHttpManager.Inst?.Send(next(), Take, null, scope.Guard(Fail));
            else end();
        }

        void Fail()
        {
            UILobby.Current?.ShowTips(Localization.BatchReceiveStop);
            end();
        }
    }
}
