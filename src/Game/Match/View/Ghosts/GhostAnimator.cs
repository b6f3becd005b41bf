namespace Game;

/// <summary>The figure of a ghost. A mate's flutters through its pictures; a foe's has a single one.</summary>
public class GhostAnimator : Component
{
    public SpriteRenderer mGhost;
    public Sprite[] m_Sprites;
    public Sprite m_EnimySprite;

    /// <summary>Sixtieths of a second for which a picture stays.</summary>
    public int FrameExpan = 2;

    int index;
    float frameExpan;
    bool isAnimating, mIsTeam;

    /// <summary>The figure of a row of the table of ghost skins; null where there is no such row or figure.</summary>
    public static GhostAnimator? Make(int skinID, SceneObject parent) =>
        LocalResources.GhostSkinTable.Find(skinID) is { } skin
            ? PrefabSource.Inst.FindPrefab("GhostSkin/" + skin.ResourceName)?.Copy(parent).Get<GhostAnimator>() : null;

    public void SetTeamSprite(bool isTeam)
    {
        mIsTeam = isTeam;
        mGhost.Sprite = isTeam ? m_Sprites[0] : m_EnimySprite;
    }

    public void StartAnimation() => (index, frameExpan, isAnimating) = (0, 0, true);

    public void StopAnimation()
    {
        isAnimating = false;
        SetTeamSprite(mIsTeam);
    }

    public void SetSpan(int span)
    {
        if (span > 0) FrameExpan = span;
    }

    protected override void OnCreated() => SetTeamSprite(true);

    protected override void OnFrame()
    {
        if (!isAnimating || !mIsTeam) return;
        if (frameExpan >= FrameExpan)
        {
            mGhost.Sprite = m_Sprites[index];
            (index, frameExpan) = ((index + 1) % m_Sprites.Length, 0);
        }
        frameExpan += 60 * Clock.Delta;
    }
}
