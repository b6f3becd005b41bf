using GameMessages;

namespace Game;

// Asking the servers.
public sealed partial class UIScope
{
    bool m_Claiming;

    /// <summary>Asks for something that only this screen shows; waiting and errors are shown as for every request.</summary>
    public void Send<T>(HttpRequestBase<T> request, ObjectCallback<T>? onResponse, VoidCallback? onFailure = null) where T : HttpResponseBase, new()
    {
        if (!Ended) GameHttpManager.Inst?.Send(request, Guard(onResponse), null, Guard(onFailure));
    }

    /// <summary>The same in silence, beside the queue; <paramref name="onComplete"/> follows whatever comes of it.</summary>
    public void SendNoWait<T>(HttpRequestBase<T> request, ObjectCallback<T>? onResponse, VoidCallback? onComplete = null)
        where T : HttpResponseBase, new()
    {
        if (!Ended) GameHttpManager.Inst?.SendNoWait(request, Guard(onResponse), Guard(onComplete));
    }

    /// <summary>
    /// Claims, buys or draws something: sends the request, refreshes what the player owns, and shows the reward. Until then further
    /// claims of this scope are ignored; a failed one can be made again. The reward is shown even if the scope has ended meanwhile.
    /// </summary>
    /// <param name="request">What is sent.</param>
    /// <param name="itemsOf">Finds the reward in the answer. It always runs, so it is also the place to store the answer in the model.</param>
    /// <param name="onClaimed">Redraws, just before the reward is shown.</param>
    /// <param name="onTaken">Follows when the player has closed the reward.</param>
    public void Claim<T>(HttpRequestBase<T> request, Func<T, ItemInfo[]?> itemsOf, VoidCallback? onClaimed = null, VoidCallback? onTaken = null)
        where T : HttpResponseBase, new() =>
        Claim(give => GameHttpManager.Inst?.Send(request, answer => give(itemsOf(answer))), onClaimed, onTaken);

    /// <summary>The same through a method of the model: <paramref name="ask"/> calls it, and hands the items of the answer to its argument.</summary>
    public void Claim(Action<Action<ItemInfo[]?>> ask, VoidCallback? onClaimed = null, VoidCallback? onTaken = null,
        CommonRewardPopupUI? popup = null)
    {
        if (Ended || m_Claiming || GameHttpManager.Inst is not { } servers) return;
        ItemInfo[]? reward = null;
        int stay = UILobby.Stay;
        m_Claiming = true;
        servers.WhenIdle(Finish);
        ask(items =>
        {
            reward = items ?? [];
            LocalPlayerDatabase.RefreshAssetsInfo();
        });

        void Finish()
        {
            m_Claiming = false;
            if (reward == null) return;
            Guard(onClaimed).Raise();
            // The popup refreshes the red points when it is closed.
            if (UILobby.Stay != stay) Presentation.Tell(reward);
            else if (reward.Length > 0 && CommonRewardPopupUI.Show(popup, reward, Guard(onTaken)) != null) return;
            ModuleStatusTip.Inst?.RefreshStatus();
            Guard(onTaken).Raise();
        }
    }

    /// <summary>
    /// For a show that presents a reward piece by piece, and says what it has shown. What is left when the scope ends goes to the reward popup, or for
    /// whoever was led away into a line.
    /// </summary>
    /// <param name="items">In the order in which they are told of.</param>
    /// <param name="next">Follows once, after the show and what is told in its place.</param>
    public Presentation Present(IEnumerable<ItemInfo> items, VoidCallback? next = null) => new(this, items, next);

    /// <summary>For a reward that the screen itself shows at once, such as fruit that flies to its counter: who has left before that reads of it in a line.</summary>
    public void PresentInPlace(params ItemInfo[] items)
    {
        if (Ended) Presentation.Tell(items);
    }

    /// <summary>For a screen that shows all of a reward: whoever is led away from it reads of it in a line.</summary>
    public void TellWhoIsLedAway(ItemInfo item)
    {
        int stay = UILobby.Stay;
        OnEnd(() =>
        {
            if (UILobby.Stay != stay) Presentation.Tell([item]);
        });
    }

    /// <summary>
    /// Calls once the player can go on with the owner's screen, or with the home for what belongs to the lobby: nothing covers it or is about to,
    /// and no request, payment or way into a match is under way.
    /// </summary>
    public void WhenFree(Action call)
    {
        Every(1, .5f, Look);

        void Look()
        {
            bool isAtWork = GameHttpManager.Inst is { IsIdle: false } || RechargeRecordQuerier.Existing is { m_Waiting.Active: true }
                || EnterMainGame.Inst is { Next: not null } || LoadingGameTips.Inst != null;
            if (isAtWork || UILobby.Current is not { LoadModuleWaiting: false } lobby) return;
            if (!(lobby.Top is { } top ? owner.Owner.IsBelow(top.Owner) : lobby.InHome && InGameScene.Inst == null)) return;
            Cancel(Look);
            call();
        }
    }

    /// <summary>For a purchase whose reward somebody else shows: until its requests are over, further ones of this scope are ignored.</summary>
    public void Once(Action ask) => Claim(_ => ask());

    /// <summary>
    /// Sends something that must not be sent twice by a double press. Whoever is led away before the answer comes hears of it all the same, after the
    /// match if they were led into one, and sees in the purse what it has cost. What only leads on from the screen, or plays on it, goes through
    /// <see cref="OnceForScreen"/>.
    /// </summary>
    public void OnceForPlayer<T>(HttpRequestBase<T> request, ObjectCallback<T> onResponse) where T : HttpResponseBase, new()
    {
        int stay = UILobby.Stay;
        Once(() => GameHttpManager.Inst?.Send(request, answer =>
        {
            if (!Ended) onResponse(answer);
            else
                Presentation.OutsideMatch(() =>
                {
                    onResponse(answer);
                    LocalPlayerDatabase.RefreshPlayerInfo();
                }, stay);
        }));
    }

    /// <summary>The same for an answer that means nothing to whoever has left, such as the way into a match.</summary>
    public void OnceForScreen<T>(HttpRequestBase<T> request, ObjectCallback<T> onResponse) where T : HttpResponseBase, new() =>
        OnceForPlayer(request, Guard(onResponse));

    /// <summary>Reports a click now, and another when the scope ends, with the seconds between them.</summary>
    public void ReportStay(string begin, string end)
    {
        int since = UtcTimeStamp.Now;
        LocalPlayerDatabase.ReportClickEvent(begin);
        OnEnd(() => LocalPlayerDatabase.ReportClickEvent(end, $"{UtcTimeStamp.Now - since}"));
    }

    /// <summary>Asks again and again, see <see cref="Poller"/>; <paramref name="ask"/> calls <see cref="Poller.Next"/> when it has its answer.</summary>
    public Poller Poll(float first, float interval, Action<Poller> ask) => new(this, first, interval, ask);

    /// <summary>The same with a silent request; <paramref name="intervalOf"/> reads from an answer how long the server wants to be left alone.</summary>
    public Poller Poll<T>(float first, float interval, Func<HttpRequestBase<T>> request, ObjectCallback<T> onResponse, Func<T, float>? intervalOf = null)
        where T : HttpResponseBase, new() => Poll(first, interval, poller =>
        {
            float? wanted = null;
            SendNoWait(request(), answer =>
            {
                wanted = intervalOf?.Invoke(answer);
                if (!poller.Stopped) onResponse(answer);
            }, () => poller.Next(wanted));
        });
}
