using System.Runtime.Serialization;
using GameMessages;

namespace Game;

/// <summary>Snakes on an arc, the selected one in front. A drag or the wheel turns it step by step, a tap brings a snake to the middle.</summary>
public partial class SlithersSlider : UIPointerBehaviour, IScroll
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

    protected sealed class SlitherPreviewInfo(SkinStoreItemInfo info)
    {
        public readonly SkinStoreItemInfo info = info;

        /// <summary>Each snake has its own clock, so that no two stand alike.</summary>
        public float previewTime = 3 * Chance.Source.NextSingle();
        public SlitherPreview? previewInst;
    }

    public SlitherPreview m_SlitherPreviewPrefab;

    /// <summary>Degrees from one snake to the next.</summary>
    public float m_Interval = 10;

    /// <summary>How many are seen on each side of the selected one.</summary>
    public int m_SideCount = 3;
    public float m_MoveDuration = .3f;

    /// <summary>The drag that makes a step, and how near to a snake a tap must be; both as shares of the screen's width.</summary>
    public float m_MoveThreshold = .05f, m_PointSelectThreshold = .05f;

    protected readonly List<SlitherPreviewInfo> m_InfoList = [];

    /// <summary>The angle of the first offer.</summary>
    protected float m_CurrentPosition;

    int m_SelectedIndex = -1, m_TargetIndex;
    float m_PointerPositionDown;
    bool m_CanPointSelect;
    Tween m_Tweener;
    IWardrobeUI? m_WardrobeUI;
    IWardrobeSKinButton? m_WardrobeSkinButtons;

    /// <summary>Setting it jumps there.</summary>
    [IgnoreDataMember]
    public int SelectedIndex
    {
        get => m_SelectedIndex;
        set
        {
            if (Clamped(value) != m_SelectedIndex) JumpTo(value);
        }
    }

    /// <summary>How near the middle the selected snake is, from 0.5 to 1.</summary>
    public float SelectedFactor { get; private set; }

    SlitherPreviewInfo? Selected => m_InfoList.ElementAtOrDefault(m_SelectedIndex);

    public void SetWardrobeUI(IWardrobeUI wardrobeUI, IWardrobeSKinButton skinButtons) => (m_WardrobeUI, m_WardrobeSkinButtons) = (wardrobeUI, skinButtons);

    public virtual void SetSkinInfo(List<SkinStoreItemInfo> offers)
    {
        m_Tweener.Complete();
        foreach (SlitherPreviewInfo item in m_InfoList) Release(item);
        m_InfoList.Clear();
        foreach (SkinStoreItemInfo offer in offers) m_InfoList.Add(new SlitherPreviewInfo(offer));
        JumpTo(m_SelectedIndex);
    }

    public void MovePrevious() => MoveTo(m_TargetIndex - 1);
    public void MoveNext() => MoveTo(m_TargetIndex + 1);
    public void SnapToSelected() => m_CurrentPosition = -m_SelectedIndex * m_Interval;

    public void MoveTo(int index)
    {
        m_TargetIndex = Clamped(index);
        m_Tweener.Kill();
        m_Tweener = this.Animate(m_CurrentPosition, -m_TargetIndex * m_Interval, m_MoveDuration, position => m_CurrentPosition = position);
    }

    /// <summary>A notch of the wheel is a step.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        if (pointer.Wheel > 0) MovePrevious();
        else MoveNext();
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, MarkDirty);
        this.WhileShown().Listen(ref LocalPlayerDatabase.OnNewSkinAndDressInfoChanged, MarkDirty);
        MarkDirty();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (m_InfoList.Count == 0) return;
        if (Selected is { previewInst: { } snake } selected) snake.UpdateBody(selected.previewTime += Clock.Delta);
        FollowPointer();
        if (m_LaidOut != (m_CurrentPosition, m_SideCount, Owner.Size)) UpdateLayout();
    }

    /// <summary>After the page, which has chosen the snake in the middle.</summary>
    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (m_InfoList.Count > 0 && m_Shown != WhatToShow) UpdateStates();
    }

    void FollowPointer()
    {
        float at = PointerPosition.X;
        if (PointerDown) (m_PointerPositionDown, m_CanPointSelect) = (at, true);
        float dragged = (at - m_PointerPositionDown) / ScreenResolution.Size.X;
        if (PointerPressing && Math.Abs(dragged) > m_MoveThreshold)
        {
            if (dragged > 0) MovePrevious();
            else MoveNext();
            (m_PointerPositionDown, m_CanPointSelect) = (at, false);
        }
        if (PointerUp && m_CanPointSelect && Math.Abs(dragged) < m_MoveThreshold) SelectAt(at);
    }

    void SelectAt(float pointer)
    {
        if (Canvas.Of(Owner) is not { } canvas) return;
        int nearest = -1;
        float least = m_PointSelectThreshold * ScreenResolution.Size.X;
        foreach (var (index, item) in m_InfoList.Index())
            if (item.previewInst?.Owner is { ActiveSelf: true } snake && Math.Abs(canvas.SceneToScreen(snake.Position).X - pointer) is var away && away < least)
                (nearest, least) = (index, away);
        if (nearest >= 0) MoveTo(nearest);
    }

    int Clamped(int index) => Math.Min(Math.Max(index, 0), m_InfoList.Count - 1);

    void JumpTo(int index)
    {
        m_Tweener.Kill();
        m_SelectedIndex = m_TargetIndex = Clamped(index);
        SnapToSelected();
        UpdateLayout();
    }
}
