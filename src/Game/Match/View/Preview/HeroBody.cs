using GameMessages;

namespace Game;

/// <summary>Dresses a <see cref="Hero"/> in the looks of the tables. A cloth, or a head without a front, is shown as in the arena.</summary>
public class HeroBody : SlitherBody
{
    public Hero m_Hero;

    protected override void UpdateMaterials(TeamType teamType)
    {
        if (m_SkinInfo == null || m_Head?.Get<SpriteRenderer>() is not { } head) return;
        bool front = head.Enabled && m_SkinInfo.SkinHeadPath == "" && m_Hero.Wear(head.Sprite?.Name ?? "");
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
