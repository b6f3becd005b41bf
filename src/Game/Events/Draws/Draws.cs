using GameMessages;

namespace Game;

/// <summary>The course of every draw: ask the servers, act out their answer, hand out the prize.</summary>
public static class Draws
{
    /// <summary>The machines whose last draw cost no diamonds.</summary>
    [PerLogin] static readonly HashSet<string> s_WereFree = [];

    /// <summary>
    /// Starts a draw if the player has so many diamonds. The first one that costs any after free ones or tickets asks: its button lies where
    /// the free one was.
    /// </summary>
    public static void Pay(string machine, int diamonds, VoidCallback start)
    {
        if (!PriceType.CanPay(PriceType.Diamonds, diamonds)) return;
        if (diamonds == 0 || !s_WereFree.Contains(machine)) Start();
        else UILobby.AskToPay(StringUtility.Format(Localization.DrawForDiamonds, diamonds), Start, Localization.MsgBoxOK);

        void Start()
        {
            if (diamonds == 0) s_WereFree.Add(machine);
            else s_WereFree.Remove(machine);
            start();
        }
    }

    /// <summary>From the press until the prize is shown, or the draw has failed.</summary>
    public static bool IsDrawing(this Component page) => page.Owner.Get<Flag>() is { Raised: true };

    /// <summary>Does nothing while the page is drawing.</summary>
    /// <param name="page">Once it is hidden, the machine is no longer waited for.</param>
    /// <param name="request">What is sent.</param>
    /// <param name="block">Raises the page's blocker, and lifts it on every way out.</param>
    /// <param name="play">Starts the machine with the answer; the machine calls the second argument when it has stopped.</param>
    /// <param name="show">Hands out the prize, once, after the player's assets were refreshed. It runs even if the page is gone.</param>
    public static void RunDraw<T>(this Component page, HttpRequestBase<T> request, Action<bool> block, Action<T, VoidCallback> play, Action<T> show)
        where T : HttpResponseBase, new() => page.RunDraw(answered => GameHttpManager.Inst?.Send(request, answer => answered(answer)), block, play, show);

    /// <summary>The same through a method of the model: <paramref name="ask"/> calls it, and hands the answer to its argument.</summary>
    public static void RunDraw<T>(this Component page, Action<Action<T>> ask, Action<bool> block, Action<T, VoidCallback> play, Action<T> show)
        where T : class
    {
        if (page.IsDrawing() || GameHttpManager.Inst is not { } servers) return;
        Flag flag = page.Owner.GetOrAdd<Flag>();
        UIScope shown = page.WhileShown();
        T? result = null;
        int stay = UILobby.Stay;

        flag.Raised = true;
        block(true);
        servers.WhenIdle(() =>
        {
            if (result == null) Release();
        });
        ask(Play);

        void Play(T answer)
        {
            result = answer;
            VoidCallback land = shown.Finally(Land);
            if (shown.Ended) return;
            try { play(answer, land); }
            catch (Exception error)
            {
                // It is paid for, whatever the machine makes of it.
                Log.Exception(error, $"Draw of {page}");
                land();
            }
        }

        void Land()
        {
            // Not earlier: the counters would give the prize away.
            Presentation.AfterRefresh(() =>
            {
                Release();
                show(result!);
            }, stay);
        }

        void Release()
        {
            flag.Raised = false;
            block(false);
        }
    }

    sealed class Flag : Component
    {
        [NonSerialized] public bool Raised;
    }
}
