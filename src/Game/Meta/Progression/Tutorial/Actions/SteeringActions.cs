using Game;

namespace GameActions;

// How a tutorial stages a fight. Of a `distance` only the length counts.

/// <summary>The guide chases the player's head until it is within reach; with a reach of 0, until it dies.</summary>
public sealed class CtrlGuidePlayer : StateAction
{
    public Var<Vector2> distance = Vector2.Zero;
    public Var<bool> collisionBody = false, accelarating = false;
    public GraphEvent noGuideEvent;

    protected override void OnFrame()
    {
        if (!Duel.GuideIsAlive)
        {
            Send(noGuideEvent);
            Finish();
            return;
        }
        Duel.SteerGuide(Duel.GuideToPlayer, accelarating);
        if (Duel.IsWithin(distance, collisionBody)) Finish();
    }
}

/// <summary>The guide circles for a time, at <see cref="radius"/> half turns a second.</summary>
public sealed class CtrlGuidePlayer2 : TimedAction
{
    public Var<float> time = 0, radius = 0;
    public Var<bool> accelarating = false;
    public GraphEvent noGuideEvent;

    protected override void OnFrame()
    {
        if (Duel.GuideIsAlive) Duel.CircleGuide(radius, accelarating);
        else if (noGuideEvent.IsSet) Send(noGuideEvent);
        else Finish();
        if (Timer >= time) Finish();
    }
}

/// <summary>
/// The player is aimed at the guide and locked until it is within reach; with a reach of 0, until the guide dies. A state that is left
/// earlier leaves the player locked.
/// </summary>
public sealed class CtrlPlayer : StateAction
{
    public Var<Vector2> distance = Vector2.Zero;
    public Var<bool> collisionBody = false, accelarating = false;

    protected override void OnFrame()
    {
        if (!Duel.GuideIsPresent) return;
        bool alive = Duel.GuideIsAlive;
        if (alive) Duel.SteerPlayer(-Duel.GuideToPlayer, accelarating, force: false);
        bool done = distance.Value == Vector2.Zero ? InGameSceneSP.m_AutoGuide && !alive : Duel.IsWithin(distance, collisionBody);
        if (!done) return;
        Duel.ReleasePlayer();
        Finish();
    }
}

/// <summary>The player circles while the guide turns on its spot for a time and then charges, until it dies.</summary>
public sealed class CtrlPlayer2 : TimedAction
{
    public Var<float> time = 0;

    /// <summary>Half turns a second of a player below left, below right, above left and above right of the guide.</summary>
    public Var<float> radius = 0, radius2 = 0, radius3 = 0, radius4 = 0;
    public Var<bool> accelarating = false, accelarating2 = false;

    float m_Sign, m_StartAngle, m_Speed;

    protected override void Begin()
    {
        InGameSceneSP.m_AutoGuide = true;
        if (Duel.GuideToPlayer is not { } way) return;
        const float Third = MathF.PI / 3;
        (m_Sign, m_StartAngle, m_Speed) = (way.X < 0, way.Y < 0) switch
        {
            (true, true) => (-1, 2 * Third, radius.Value),
            (true, false) => (1, 4 * Third, radius3.Value),
            (false, true) => (1, Third, radius2.Value),
            (false, false) => (-1, 5 * Third, radius4.Value),
        };
    }

    protected override void OnFrame()
    {
        if (!Duel.GuideIsAlive)
        {
            Duel.ReleasePlayer();
            Finish();
            return;
        }
        Duel.SteerPlayer(MathUtility.Direction(Timer * MathF.PI * m_Speed + m_StartAngle) * m_Sign, accelarating, force: true);
        if (Timer < time) Duel.CircleGuide(2, accelarating2);
        else Duel.SteerGuide(Duel.GuideToPlayer, boost: true);
    }

    protected override void OnLeave() => Duel.ReleasePlayer();
}

/// <summary>The player is aimed once at the guide, which turns on its spot until the heads are within reach or it dies.</summary>
public sealed class CtrlPlayer3 : StateAction
{
    public Var<Vector2> distance = Vector2.Zero;
    public Var<float> radius = 0;
    public Var<bool> accelarating = false, accelarating2 = false;

    /// <summary>Sent when there is no living guide to begin with.</summary>
    public GraphEvent evt;

    protected override void OnEnter()
    {
        if (!Duel.GuideIsAlive) Send(evt);
        Duel.SteerPlayer(-Duel.GuideToPlayer, accelarating, force: true);
    }

    protected override void OnFrame()
    {
        Duel.CircleGuide(radius, accelarating2);
        if (Duel.GuideIsAlive && !Duel.IsWithin(distance)) return;
        Duel.ReleasePlayer();
        Finish();
    }

    protected override void OnLeave() => Duel.ReleasePlayer();
}

/// <summary>Shows an object whose right side points from the guide to the player, until they are within reach.</summary>
public sealed class CreateEffFollowSlither : StateAction
{
    public Var<SceneObject?> gameObject = new();
    public Var<Vector2> distance = Vector2.Zero;

    SceneObject Effect => gameObject.Value ?? Graph.Owner;

    protected override void OnEnter() => Effect.SetActive(true);

    protected override void OnFrame()
    {
        if (Duel.GuideIsAlive && Duel.GuideToPlayer is { } way) Effect.Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        if (!Duel.GuideIsAlive || Duel.IsWithin(distance)) Finish();
    }

    protected override void OnLeave() => Effect.SetActive(false);
}

/// <summary>Leaves a copy of an effect at the guide's head.</summary>
public sealed class CreateEffFromSlither : InstantAction
{
    public Var<SceneObject?> gameObject = new(), storeObject = new();

    protected override void Run()
    {
        if (!Duel.GuideIsAlive || gameObject.Value is not { } effect || InGameScene.Inst is not { } scene) return;
        SceneObject copy = storeObject.Value = effect.Copy(scene.m_SlitherContainer);
        copy.LocalPosition = new(Duel.GuideHead, 0);
        copy.SetActive(true);
    }
}
