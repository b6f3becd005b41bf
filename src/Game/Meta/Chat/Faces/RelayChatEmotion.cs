namespace Game;

/// <summary>An emotion in motion. Its frames lie side by side on a sheet, which moves behind this object as behind a window.</summary>
public class RelayChatEmotion : Component
{
    public Image m_Img;

    /// <summary>Takes the large sheet where there is one.</summary>
    public bool useHD;

    EmotionInfo? mEmotion;
    int[] m_Sequence = [];
    int m_Tiles = 1, m_Shown;
    double m_Begun;

    public void SetEmotionId(int id)
    {
        if (!Show(id)) Debugger.LogWarning($"SetEmotionId error:{id}");
    }

    /// <summary>An emotion that this game doesn't know shows nothing.</summary>
    public void SetData(ConversationMessageData message)
    {
        if (!Show(message.ToCustomChat()?.parameter.FirstOrDefault() ?? 0)) Debugger.Log($"SetData error:{message.text}");
    }

    protected override void OnFrame()
    {
        if (mEmotion == null || m_Sequence.Length == 0) return;
        // The last frame rests for a while before all begins again.
        int step = (int)((Clock.RealTime - m_Begun) * mEmotion.FrameRate) % (m_Sequence.Length + Math.Max(mEmotion.EndSpan, 0));
        int tile = m_Sequence[Math.Clamp(step, 0, m_Sequence.Length - 1)];
        if (tile != m_Shown) ShowTile(tile);
    }

    bool Show(int id)
    {
        mEmotion = LocalResources.EmotionTable.Find(id);
        bool large = useHD && mEmotion != null && Sprites.Has(mEmotion.TextureLarge);
        Sprite? sheet = mEmotion == null ? null : SpriteSource.Inst.FindSprite(large ? mEmotion.TextureLarge : mEmotion.Texture);
        m_Img.Owner.SetActive(sheet != null);
        if (mEmotion == null || sheet == null) return false;
        (m_Sequence, int tileSize) = large ? (mEmotion.AnimationSequenceLarge, mEmotion.TileSizeLarge) : (mEmotion.AnimationSequence, mEmotion.TileSize);
        (m_Img.Sprite, m_Tiles, m_Begun) = (sheet, Math.Max((int)sheet.Size.X / Math.Max(tileSize, 1), 1), Clock.RealTime);
        ShowTile(m_Sequence.FirstOrDefault());
        return true;
    }

    void ShowTile(int tile)
    {
        m_Shown = tile;
        (m_Img.Owner.AnchorMin, m_Img.Owner.AnchorMax) = (new Vector2(-tile, 0), new Vector2(m_Tiles - tile, 1));
    }
}
