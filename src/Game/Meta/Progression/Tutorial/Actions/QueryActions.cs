using Game;

namespace GameActions;

// What a tutorial asks about snakes, screens and settings.

/// <summary>Looks for a snake until it is there: the player's living one, else by name, else by id.</summary>
public sealed class FindSlither : StateAction
{
    public Var<int> slitherId = 0;
    public Var<string> slitherName = "";
    public Var<bool> isPlayer = false;
    public Var<SceneObject?> store = new();

    protected override void OnEnter()
    {
        store.Value = null;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (Find() is not { } snake) return;
        store.Value = snake.Owner;
        Finish();
    }

    Slither? Find()
    {
        if (isPlayer) return PlayerController.Inst is { SlitherBody.Dead: false } player ? player.Slither : null;
        if (InGameScene.Inst is not { } scene) return null;
        return (slitherName.Value != "" ? scene.FindSlither(slitherName.Value) : null) ?? scene.FindSlither((uint)slitherId.Value);
    }
}

/// <summary>Asks a snake. While there is none, the variable keeps its value.</summary>
public abstract class SlitherQuery() : QueryAction(repeats: true)
{
    public Var<SceneObject?> slither = new();

    protected abstract void Ask(Slither snake, SceneObject head);

    protected sealed override void Ask()
    {
        if (slither.Value.Alive() && slither.Value.Get<Slither>() is { Body.m_Head: { } head } snake) Ask(snake, head);
    }
}

public sealed class GetSlitherPosition : SlitherQuery
{
    public Var<Vector2> store = Vector2.Zero;

    protected override void Ask(Slither snake, SceneObject head) => store.Value = head.Position.AsVector2();
}

public sealed class GetSlitherRotation : SlitherQuery
{
    public Var<Vector3> store = Vector3.Zero;

    protected override void Ask(Slither snake, SceneObject head) => store.Value = head.Angles;
}

public sealed class GetSlitherScore : SlitherQuery
{
    public Var<float> store = 0;

    protected override void Ask(Slither snake, SceneObject head) => store.Value = snake.Score;
}

/// <summary>Where among the screens the snake's head is seen.</summary>
public sealed class GetSlitherPositionUIWorld : SlitherQuery
{
    public Var<Vector3> store = Vector3.Zero;

    protected override void Ask(Slither snake, SceneObject head)
    {
        if (UILobby.Current?.Owner is not { } root || PlayerCamera.Inst?.Camera is not { } camera) return;
        store.Value = new(root.ToScene(root.Corner + root.Size * camera.SceneToViewport(head.Position)), 0);
    }
}

/// <summary>Adds up the seconds for which the player boosts in its state, by whichever button or key.</summary>
public sealed class GetBoostTime : StateAction
{
    public Var<float> store = 0;

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.GetAccelarating() == true) store.Value += Clock.Delta;
    }
}

public sealed class GetSwiperType : InstantAction
{
    public Var<int> store = 0;

    protected override void Run() => store.Value = (int)GameSettings.Inst.SwiperType;
}

public sealed class SetSwiperType : InstantAction
{
    public Var<int> swiperType = 0;

    protected override void Run()
    {
        GameSettings.Inst.SwiperType = (SwiperInputType)swiperType.Value;
        GameSettings.Inst.SavePlayerSettings();
    }
}

/// <summary>An object's tag is its name. One that is shown goes before one that is hidden among the screens.</summary>
public sealed class FindWithTagInUI : InstantAction
{
    public Var<string> withTag = "";
    public Var<SceneObject?> store = new();

    protected override void Run()
    {
        if (withTag.Value != "Untagged") store.Value = Scenes.Find(withTag) ?? Find(UILobby.Current?.Owner);
    }

    SceneObject? Find(SceneObject? below)
    {
        foreach (SceneObject child in below?.Children ?? [])
            if ((child.Name == withTag.Value ? child : Find(child)) is { } found) return found;
        return null;
    }
}
