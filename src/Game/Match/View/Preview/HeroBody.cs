using GameMessages;

namespace Game;

/// <summary>Dresses a <see cref="Hero"/> in the looks of the tables. A cloth, or a head without a front, is shown as in the arena.</summary>
public class HeroBody : SlitherBody
{
    /// <summary>In widths of the body. Wings grow from the back, so that they aren't taken for ears, and a pipe suits the thin tail.</summary>
    const float c_WingsScale = 2, c_WingsLift = -.15f, c_PipeScale = .75f;

    /// <summary>The figure of a cloth gets a head as large as the hero's own.</summary>
    const float c_FigureScale = 1.27f;

    public Hero m_Hero;

    /// <summary>Figures are seen from above; a hero looks at the player.</summary>
    protected override bool HasFigure(SkinInfo skin) => base.HasFigure(skin) && Hero.SkinOf(skin.HeadSpritePath) == null;

    protected override bool UpdateMeshes()
    {
        if (m_Wings != null && m_Head != null)
            (m_Wings.LocalPosition, m_Wings.Rotation, m_Wings.Scale) = (m_Head.LocalPosition + new Vector3(0, Width * c_WingsLift, 0), 0,
                new(Width * c_WingsScale));
        m_TailPipe?.Scale = new Vector3(Width * c_PipeScale);
        if (SlitherCloth != null && m_Head != null) (m_Head.Rotation, m_Head.Scale) = (0, new(Width * c_FigureScale));
        return true;
    }

    protected override void UpdateMaterials(TeamType teamType)
    {
        if (m_SkinInfo == null || m_Head?.Get<SpriteRenderer>() is not { } head) return;
        bool front = head.Enabled && m_Hero.Wear(head.Sprite?.Name ?? "");
        m_Hero.Faceless = !front;
        if (front) head.Enabled = false;
        if (Hero.SkinOf(WearerOf(m_BodyInfo)?.HeadSpritePath ?? "") is { } body) m_Hero.BodySkin = body;
    }

    protected override void UpdateSortingOrder(int sortingOrder)
    {
        m_Hero.Order = sortingOrder;
        OrderWings(sortingOrder);
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        m_Hero.Color = Color.White.WithAlpha(m_Opacity);
    }

    /// <summary>A body that is worn besides borrows its cells from another skin.</summary>
    static SkinInfo? WearerOf(BodyInfo? body) => body == null ? null : LocalResources.SkinTable.FirstOrDefault(skin =>
        skin.BaseBodyInfo is { } own && own.AtlasId == body.AtlasId && own.SkinIndexArray.SequenceEqual(body.SkinIndexArray));
}
