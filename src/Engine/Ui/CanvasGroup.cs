using System.Numerics;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>Fades and switches its object with everything below it.</summary>
public sealed class CanvasGroup : Component, IShade, IHitFilter, IFading
{
    public float Alpha
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Running) Renderer.Regroup(Owner);
        }
    } = 1;

    /// <summary>When false, buttons and fields below show themselves as switched off and don't react.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Running) Refresh();
        }
    } = true;

    /// <summary>When false, pointers reach what lies behind.</summary>
    public bool BlocksPointers = true;

    /// <summary>The group still catches pointers, but nothing in it hears of them: for what is on its way out.</summary>
    [IgnoreDataMember]
    public bool Deaf { get; set; }

    void IShade.Apply(ref Shade shade) => shade.Alpha *= Math.Clamp(Alpha, 0, 1);
    bool IHitFilter.Catches(Vector2 scenePoint) => BlocksPointers;

    protected override void OnEnabled()
    {
        Renderer.Regroup(Owner);
        if (!Interactable) Refresh();
    }

    protected override void OnDisabled() => OnEnabled();

    void Refresh()
    {
        foreach (Selectable selectable in Owner.GetAllBelow<Selectable>()) selectable.RefreshState();
    }
}
