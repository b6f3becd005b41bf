using Game;

namespace GameActions;

// What a tutorial puts into its arena, and how it lets the arena's time pass.

public sealed class AdjustSceneParamsSP : InstantAction
{
    public Var<int> initialBeanCount = 0;
    public Var<float> compensateBeanThreshold = 0;
    public Var<int> aiCount = 0;

    protected override void Run() => ILGameRuntimeSP.Inst?.AdjustSceneParams((uint)initialBeanCount.Value, compensateBeanThreshold, aiCount);
}

public sealed class ClearScene : InstantAction
{
    public Var<bool> clearSlithers = true, clearBeans = true;

    protected override void Run()
    {
        if (clearSlithers) ILGameRuntimeSP.Inst?.DestroyAllSlithers();
        if (clearBeans) ILGameRuntimeSP.Inst?.DestroyAllBeans();
    }
}

public sealed class CreateAISlitherSP : InstantAction
{
    public Var<string> slitherName = "";
    public Var<int> aiLevel = 0;
    public Var<float> score = 20;

    protected override void Run() => ILGameRuntimeSP.Inst?.CreateAI(slitherName, aiLevel, score);
}

/// <summary>Places the snake that the steering actions command. Its id lies between 1 and 99999.</summary>
public sealed class CreateGuideSlitherSP : InstantAction
{
    public Var<int> slitherId = 0;
    public Var<string> slitherName = "";
    public Var<int> skinId = 0, score = 0, aiLevel = 0;

    /// <summary>From the player's head: towards the middle of the arena when <see cref="isFixed"/>, else along the head's own axes.</summary>
    public Var<Vector2> offset = Vector2.Zero;
    public Var<bool> isFixed = false;

    protected override void Run()
    {
        if (InGameSceneSP.Inst is not { } scene || Duel.PlayerHead is not { } player) return;
        float radius = scene.Radius;
        Vector2 way = offset, at;
        if (isFixed) at = player + new Vector2(player.X > radius ? -way.X : way.X, player.Y > radius ? -way.Y : way.Y);
        else if (PlayerController.Inst?.SlitherBody.m_Head is { } head)
        {
            Vector2 turned = Vector2.Transform(way, Matrix3x2.CreateRotation(float.DegreesToRadians(head.Rotation)));
            at = Vector2.Clamp(head.Position.AsVector2() + turned, new(.4f * radius), new(1.6f * radius));
        }
        else return;
        scene.CreateGuidePlayer(slitherName, aiLevel, (uint)skinId.Value, score.Value, at, Vector2.Normalize(player - way), (uint)slitherId.Value);
    }
}

/// <summary>A bean on each point of the object's <see cref="ShapeSampler"/>.</summary>
public sealed class GenerateBeansFromShapeSP : InstantAction
{
    public Var<float> minVal = .2f, maxVal = .3f;
    public Var<bool> playerRelative = false;
    public Var<Vector2> offset = Vector2.Zero;
    public Var<SceneObject?> shape = new();

    protected override void Run()
    {
        if (shape.Value?.Get<ShapeSampler>() is { } sampler) InGameSceneSP.Inst?.GenerateBeansFromShape(sampler, minVal, maxVal, playerRelative, offset);
    }
}

/// <summary>A heart of beans.</summary>
public sealed class GenerateBeansFromScriptsSP : InstantAction
{
    public Var<bool> playerRelative = false;
    public Var<int> count = 0;
    public Var<float> minVal = .2f, maxVal = .3f;
    public Var<Vector2> offset = Vector2.Zero, value = Vector2.Zero;

    protected override void Run() => InGameSceneSP.Inst?.GenerateHeartBean(count, minVal, maxVal, playerRelative, offset, value);
}

public sealed class SetInGameTimeLimit : InstantAction
{
    public Var<float> timeLimit = -1;

    protected override void Run() => InGameSceneSP.Inst?.ResetTimeLimit(timeLimit);
}

/// <summary>Pauses or resumes the arena for a while. With a <see cref="finishEvent"/>, which is never sent, that lasts until the state is left.</summary>
public sealed class CtrlLocalSP : TimedAction
{
    public Var<float> time = 0;
    public Var<bool> pause = false;
    public GraphEvent finishEvent;

    /// <summary>Shown while the arena runs.</summary>
    public Var<SceneObject?> target = new();

    bool m_WasPaused;

    protected override void Begin()
    {
        m_WasPaused = ILGameRuntimeSP.IsPaused;
        Pause(pause);
    }

    protected override void OnFrame()
    {
        if (Timer < time) return;
        if (!finishEvent.IsSet) Pause(m_WasPaused);
        Finish();
    }

    protected override void OnLeave() => Pause(m_WasPaused);

    void Pause(bool paused)
    {
        ILGameRuntimeSP.Pause(paused);
        target.Value?.SetActive(!paused);
    }
}

/// <summary>Sets the playback rate for a while. With a <see cref="finishEvent"/>, which is never sent, that lasts until the state is left.</summary>
public sealed class CtrlPlaybackRate : TimedAction
{
    public Var<float> time = 0, playbackRate = 0;
    public GraphEvent finishEvent;

    float m_Rate;

    protected override void Begin() => (m_Rate, ILGameRuntimeSP.m_PlaybackRate) = (ILGameRuntimeSP.m_PlaybackRate, playbackRate);

    protected override void OnFrame()
    {
        if (finishEvent.IsSet) Finish();
        else if (Timer >= time)
        {
            ILGameRuntimeSP.m_PlaybackRate = m_Rate;
            Finish();
        }
    }

    protected override void OnLeave() => ILGameRuntimeSP.m_PlaybackRate = m_Rate;
}

/// <summary>The kill banner shows a kill by itself; with <see cref="QueryAction.everyFrame"/> this only keeps its state from finishing.</summary>
public sealed class PlayKillShow() : QueryAction(repeats: false)
{
    public Var<SceneObject?> target = new();

    protected override void Ask() { }
}
