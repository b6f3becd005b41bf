/*
 * Keeps the list of snakes in view and feeds it from the server's messages. Births and deaths go
 * through OnSlitherBirthDeathSync, which calls Appear or Disappear; the list of all in view is
 * first turned into such births and deaths and takes the same way. Head, body and player records
 * then update snakes that are already there, and those for unknown ids are skipped. m_FirstSynced
 * lets the check for a missing own snake run once.
 */
using GameMessages;

namespace Game;

// The snakes in view.
public abstract partial class InGameScene
{
    const int c_OwnSortingOrder = 10000;

    readonly List<Slither> m_AllSlithers = new(100);
    /// <summary>
    /// Grows by skinHeadSortingOrder with each snake that appears, the own one included. Without
    /// settings it adds 0, and the others share one order.
    /// </summary>
    int m_SortingOrderCounter;

    /// <summary>Who came and went was told since the own snake was placed.</summary>
    protected bool m_FirstSynced;
    protected NameInfo? m_PlayerNameInfo;

    /// <summary>The oldest first.</summary>
    public List<Slither> Slithers => m_AllSlithers;

    public Slither? FindSlither(uint id)
    {
        foreach (Slither snake in m_AllSlithers)
            if (snake.ID == id) return snake;
        return null;
    }

    public Slither? FindSlither(string name) => m_AllSlithers.Find(snake => snake.name == name);

    /// <summary>Gives a new snake its name and looks.</summary>
    public abstract void SetSlitherNameInfo(Slither slither, uint id);

    public override void OnSlitherBirthDeathSync(RpcSlitherBirthDeathSync msg)
    {
        // Set by a record of any type about the own snake, its death included.
        bool ownTold = false;
        foreach (SlitherBirthDeathInfo info in msg.slithers)
        {
            ownTold |= info.id == PlayerID;
            // A snake that is already in view is reused, so an id told twice makes no second one.
            if (info.Type == SlitherBirthDeath.EnterView) (FindSlither(info.id) ?? Appear(info.id)).Sync(info.id);
            else if (info.Type is SlitherBirthDeath.ExitView or SlitherBirthDeath.Die && FindSlither(info.id) is { } gone)
                Disappear(gone, info.Type == SlitherBirthDeath.ExitView && !GameRuntimeMP.InfiniteMode);
        }
        // Waits until the own id is known, then runs once until m_FirstSynced is cleared. If this
        // first message says nothing of the own snake, it counts as dead and OnPlayerDead is
        // raised.
        if (PlayerID == 0 || m_FirstSynced) return;
        m_FirstSynced = true;
        if (!ownTold) PlayerController.OnPlayerDead.Raise();
        else if (GameRuntimeMP.WitnessMode) LocalPlayerDatabase.TryShowFriendshipChange(GameRuntimeMP.FollowID, m_PlayerNameInfo?.name ?? "");
    }

    /// <summary>Tells all that are in view; those that are new or gone follow from it.</summary>
    public override void OnSlitherInViewSync(RpcSlitherInViewSync msg)
    {
        // The changes are collected first because the handler below alters m_AllSlithers, which
        // must not happen while it is walked. With 1 and 2 in view and ids 2 and 3 told, 3 enters
        // and 1 leaves.
        List<SlitherBirthDeathInfo> changes = [];
        foreach (uint id in msg.ids)
            if (FindSlither(id) == null) changes.Add(new() { type = (byte)SlitherBirthDeath.EnterView, id = id });
        foreach (Slither snake in m_AllSlithers)
            if (Array.IndexOf(msg.ids, snake.ID) < 0) changes.Add(new() { type = (byte)SlitherBirthDeath.ExitView, id = snake.ID });
        OnSlitherBirthDeathSync(new RpcSlitherBirthDeathSync { slithers = [.. changes] });
    }

    public override void OnSlitherHeadSync(RpcSlitherHeadSync msg)
    {
        foreach (SlitherHeadInfo info in msg.slithers) FindSlither(info.id)?.Sync(info);
    }

    public override void OnSlitherBodySync(RpcSlitherBodySync msg)
    {
        // A body of fewer than two points has no direction to draw, so the last one stays.
        foreach (SlitherBodyInfo info in msg.slithers)
            if (info.points is { Length: > 1 }) FindSlither(info.id)?.Sync(info.points);
    }

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        PlayerInfo = msg.playerInfo;
        // The record above is kept even when there is no controller yet; just the snake's update
        // is skipped then.
        PlayerController.Inst?.Slither.Sync(msg.playerInfo, msg.compositeScore);
    }

    /// <summary>
    /// Makes the snake and lists it, but does not sync it: the caller does so with the id. Its
    /// looks are set before it is listed, so SetSlitherNameInfo has to use the snake it is given
    /// and can't find it by id.
    /// </summary>
    Slither Appear(uint id)
    {
        bool own = id == PlayerID;
        if (own) InGameAnomalyCheck.m_PlayerInitMS = InGameAnomalyCheck.GetCurrentMS();
        else InGameAnomalyCheck.m_OtherPlayerInitMS = InGameAnomalyCheck.GetCurrentMS();
        Slither snake = (own ? m_PlayerPrefab : m_OtherPrefab).Copy(m_SlitherContainer);
        m_SortingOrderCounter += LocalPlayerDatabase.Settings?.skinHeadSortingOrder ?? 0;
        snake.Body.SortingOrder = own ? c_OwnSortingOrder : m_SortingOrderCounter;
        SetSlitherNameInfo(snake, id);
        m_AllSlithers.Add(snake);
        return snake;
    }

    /// <summary>
    /// The snake leaves the list at once, though its object may live on while it dies. Records for
    /// its id no longer reach it, and the same id can appear anew meanwhile.
    /// </summary>
    void Disappear(Slither snake, bool isExitView)
    {
        m_AllSlithers.Remove(snake);
        if (snake.Body.Visible || snake.Body.OnlyHead)
        {
            this.After(snake.Body.m_DieDestroyDelay, snake.Owner.Destroy);
            snake.Body.Die(isExitView);
        }
        else
        {
            // Fetched before the object is destroyed, since it is needed afterwards.
            PlayerController? player = snake.Owner.Get<PlayerController>();
            snake.Owner.Destroy();
            // A slow machine hears of its birth and death at once. Nobody saw it, but the next life has to be asked for.
            player?.TellDeath();
        }
    }

    /// <summary>
    /// Clears the view without any dying: there is no delay, and no controller is told of a death.
    /// </summary>
    protected void DestroySlithers()
    {
        foreach (Slither snake in m_AllSlithers) snake.Owner.Destroy();
        m_AllSlithers.Clear();
    }
}
