using GameMessages;

namespace Game;

/// <summary>Dresses a <see cref="Hero"/> in the looks of the tables. What nobody has drawn for heroes is shown as in the arena.</summary>
public class HeroBody : SlitherBody
{
    /// <summary>In widths of the body. Wings grow from the back, so that they aren't taken for ears, and a pipe suits the thin tail.</summary>
    const float c_WingsScale = 2, c_WingsLift = -.15f, c_PipeScale = .75f;

    /// <summary>The figure of a cloth gets a head as large as the hero's own.</summary>
    const float c_FigureScale = 1.27f;

    /// <summary>In widths of the body: a pendant hangs out from under the coat of a figure.</summary>
    const float c_CoatLift = -1.6f;

    public Hero m_Hero;

    /// <summary>The pictures of the bodies, by their number in the tables.</summary>
    public List<Sprite> m_SkinAtlas = [];

    /// <summary>Figures are seen from above; a hero looks at the player.</summary>
    protected override bool HasFigure(SkinInfo skin) => base.HasFigure(skin) && Hero.SkinOf(skin.HeadSpritePath) == null;

    protected override bool UpdateMeshes()
    {
        if (m_Wings != null && m_Head != null)
            (m_Wings.LocalPosition, m_Wings.Rotation, m_Wings.Scale) = (m_Head.LocalPosition + new Vector3(0, Width * c_WingsLift, 0), 0,
                new(Width * c_WingsScale));
        m_TailPipe?.Scale = new Vector3(Width * c_PipeScale);
        if (SlitherCloth != null && m_Head != null) (m_Head.Rotation, m_Head.Scale) = (0, new(Width * c_FigureScale));
        HangInstance?.Simulation.AnchorLift = SlitherCloth != null ? Width * c_CoatLift : 0;
        return true;
    }

    protected override void UpdateMaterials(TeamType teamType)
    {
        if (m_SkinInfo == null || m_Head?.Get<SpriteRenderer>() is not { } head) return;
        m_Hero.Faceless = !head.Enabled;
        if (head is { Enabled: true, Sprite: { } top } && !m_Hero.Wear(top.Name)) m_Hero.Top = top;
        head.Enabled = false;
        if (m_BodyInfo is not { } body) return;
        if (DrawingOf(body) is { } hide) m_Hero.BodySkin = hide;
        else if (m_SkinAtlas.ElementAtOrDefault(body.AtlasId) is { } atlas) m_Hero.WearCells(body, atlas);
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

    /// <summary>
    /// The hero's drawing of a body, which belongs to the first skin with its head. A body that is worn besides borrows
    /// the cells of another skin; one that has cells of its own choice has no drawing.
    /// </summary>
    static string? DrawingOf(BodyInfo body) =>
        LocalResources.SkinTable.FirstOrDefault(skin => skin.BaseBodyInfo is { } own && own.AtlasId == body.AtlasId
            && own.SkinIndexArray.SequenceEqual(body.SkinIndexArray)) is { } wearer
        && LocalResources.SkinTable.First(skin => skin.HeadSpritePath == wearer.HeadSpritePath) == wearer ? Hero.SkinOf(wearer.HeadSpritePath) : null;
}
