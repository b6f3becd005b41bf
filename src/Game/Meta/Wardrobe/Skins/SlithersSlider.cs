using GameMessages;

namespace Game;

/// <summary>Snakes on an arc that lies in depth, the selected one in front. An eye above it sees those farther away smaller and higher.</summary>
public partial class SlithersSlider : Carousel<SlithersSlider.SlitherPreviewInfo, SlitherPreview>
{
    public interface IWardrobeUI
    {
        /// <summary>A panel is open beside the carousel.</summary>
        bool GetShowBox();
        void OnClickDetailBtn();
    }

    public interface IWardrobeSKinButton
    {
        VoidCallback OnUseClickedCallback();
        VoidCallback OnComposeClickedCallback();
        int GetComposeStatus(int skinID);
    }

    public sealed class SlitherPreviewInfo(SkinStoreItemInfo info) : CarouselItem<SlitherPreview>
    {
        public readonly SkinStoreItemInfo info = info;

        /// <summary>Each snake has its own clock, so that no two stand alike.</summary>
        public float previewTime = 3 * Chance.Source.NextSingle();
    }

    /// <summary>The arc's radius sideways, its height and its depth, and how much farther back all stand but the selected one.</summary>
    public Vector4 m_LayoutParams = new(10, 0, 20, 5);
    public float m_OffsetY = .2f;

    /// <summary>How far before the selected snake the eye is, and how high above its ground.</summary>
    public Vector2 m_Eye = new(10, 2);

    /// <summary>What the object's rectangle shows at the selected snake, in the snakes' units.</summary>
    public Vector2 m_View = new(16, 9);

    IWardrobeUI? m_WardrobeUI;
    IWardrobeSKinButton? m_WardrobeSkinButtons;

    public SlithersSlider() => m_SideCount = 3;

    protected override float Radius => m_LayoutParams.X;

    public void SetWardrobeUI(IWardrobeUI wardrobeUI, IWardrobeSKinButton skinButtons) => (m_WardrobeUI, m_WardrobeSkinButtons) = (wardrobeUI, skinButtons);

    public void SetSkinInfo(List<SkinStoreItemInfo> offers) => SetItems(offers.Select(static offer => new SlitherPreviewInfo(offer)));

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, MarkDirty);
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnNewSkinAndDressInfoChanged, MarkDirty);
        MarkDirty();
    }

    protected override void OnFrame()
    {
        if (Selected is { previewInst: { } snake } selected) snake.UpdateBody(selected.previewTime += Clock.Delta);
        base.OnFrame();
    }

    /// <summary>After the page, which has chosen the snake in the middle.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_InfoList.Count > 0 && m_Shown != WhatToShow) UpdateStates();
    }

    protected override void Place(SlitherPreviewInfo item, SlitherPreview preview, float angle)
    {
        float factor = Math.Max(1 - Math.Abs(angle) / m_Interval, 0);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        float near = m_Eye.X / (m_Eye.X + m_LayoutParams.Z * (1 - cos) + m_LayoutParams.W * (1 - factor));
        Vector2 unit = Owner.Size / m_View, seen = new(m_LayoutParams.X * sin * near, float.Lerp(m_Eye.Y, m_LayoutParams.Y + m_OffsetY, near));
        // On a high screen the snakes would grow into each other.
        unit.Y = Math.Min(unit.X, unit.Y);
        preview.Owner.LocalPosition = new Vector3(Owner.Corner + Owner.Size / 2 + (seen - new Vector2(0, m_View.Y / 2)) * unit, 0);
        preview.SetScale(near * unit.Y);
        preview.SetOpacity(Math.Min((Arc - Math.Abs(angle)) / m_Interval, 1));
    }
}
