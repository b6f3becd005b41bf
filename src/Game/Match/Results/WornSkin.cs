using GameMessages;

namespace Game;

/// <summary>
/// The player's snake in all that it wears, or the one that they have watched in a match of others. It fills the rectangle; who wears no ornament
/// has the hat that the page gives.
/// </summary>
public class WornSkin : Component
{
    public HeroPreview m_Snake;

    Sprite? m_PageHat;
    float m_Time;

    protected override void OnCreated()
    {
        SceneObject hero = m_Snake.m_Hero.Owner;
        float scale = Owner.Size.Y / hero.Size.Y;
        (m_Snake.Owner.Scale, m_Snake.Owner.LocalPosition) = (new(scale), -hero.LocalPosition * scale);
        m_PageHat = m_Snake.m_Hero.Hat;
    }

    /// <summary>Pages are shown again and again, and between two times the player may dress.</summary>
    protected override void OnEnabled() => this.DrawSoon(Dress);

    protected override void OnFrame()
    {
        m_Time = (m_Time + Clock.RealDelta) % Hero.Cycle;
        m_Snake.UpdateBody(m_Time);
    }

    void Dress()
    {
        bool isOthers = GameRuntimeMP.WitnessMode && !GameRuntimeMP.IsMember;
        NameInfo? watched = isOthers && InGameSceneMP.Inst is { } match ? GameRuntimeMP.NameOf(match.PlayerID) : null;
        if (watched == null && LocalPlayerDatabase.PlayerInfo == null) return;
        (int skin, SkinRelation looks) = watched == null ? LocalPlayerDatabase.SeenOn(LocalPlayerDatabase.PlayerInfo!) : (watched.skinID, new()
        {
            ornamentID = watched.decorationID, pendantID = watched.hangWidgetID, wingsID = watched.wingsID, tailPipeID = watched.tailPipeID, bodyID = watched.bodyID,
        });
        if (LocalResources.SkinTable.Find(skin) == null) return;
        if (m_Snake.IsLying) looks.pendantID = 0;
        ClothLoader.Inst?.TryAcquire(skin, _ =>
        {
            if (!this.Alive()) return;
            m_Snake.SetSkinID(skin, m_Time, 0, 0, 0);
            m_Snake.Wear(looks);
            m_Snake.m_Hero.Hat ??= m_PageHat;
            m_Snake.SlitherBody.SlitherCloth?.Mood = m_Snake.m_Hero.Mood;
        });
    }
}
