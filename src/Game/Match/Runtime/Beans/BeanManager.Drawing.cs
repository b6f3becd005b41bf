namespace Game;

/// <summary>Moves all beans and draws them, with culling of those out of view.</summary>
public partial class BeanManager
{
    /// <summary>The part of a cell that is drawn; the rest keeps neighbours out.</summary>
    const float c_CellPart = 0.9765625f;

    /// <summary>Indices of a mesh have 16 bits.</summary>
    const int c_MostBeans = 16000;

    MeshRenderer m_Mesh;

    /// <summary>What is in view: its middle, half its side and its cell.</summary>
    readonly List<(Vector2 Middle, float Half, Vector2 Uv)> m_Shown = new(2000);

    /// <summary>The upper left corner of a cell, from 0 to 1 in the picture.</summary>
    Vector2 GetUV(int idx)
    {
        if (idx == 57 && GameRuntimeMP.GemBattlMode) idx = 49;
        return new Vector2(idx % m_Rows, idx / m_Rows) / m_Rows;
    }

    protected override void OnFrame()
    {
        if (!m_IsSkillPreview && SlitherBody.IsGameOver()) return;
        AABB seen = PlayerCamera.Inst?.ViewAABB ?? AABB.Infinite;
        seen.Enlarge(2 * m_BeanRadius + 1);
        m_Shown.Clear();
        for (LinkedListNode<Bean>? node = m_Beans.All().First, next; node != null; node = next)
        {
            next = node.Next;
            Bean bean = node.Value;
            float size = Math.Clamp((float)(Clock.Time - bean.bornTime) / m_StartScaleTweenDuration, 0, 1) * m_ValueScale.Evaluate(bean.width);
            float left = 1;
            if (bean.devoured) left = DevouredMove(bean);
            else LocalCircling(bean);
            size *= left;
            if (left < 0) TakeAway(bean);
            else if (size > 0 && seen.Contains(bean.pos) && m_Shown.Count < c_MostBeans) m_Shown.Add(Look(bean, size * m_BeanRadius));
        }
        m_Mesh.Changed();
    }

    (Vector2, float, Vector2) Look(Bean bean, float half)
    {
        if (bean.wordBeanInfo is not { } word) return (bean.pos, bean.clothSkinDressed ? half * 1.5f : half, bean.uv);
        return (bean.pos, half * word.Scale, GetUV(word.ReplaceIndex >= 1 ? word.ReplaceIndex : word.Index));
    }

    void TakeAway(Bean bean)
    {
        bean.devouredTarget?.OnDevoured(bean);
        m_Beans.Remove(bean.id);
        ReleaseBean(bean);
    }

    void BuildMesh(MeshBuilder mesh)
    {
        (Vector2 corner, Vector2 end) = SpriteMesh.Use(mesh, m_Atlas, 2 * m_BeanRadius * m_Rows / m_Atlas.Size.X);
        Vector2 all = end - corner, cell = all * (c_CellPart / m_Rows);
        foreach ((Vector2 middle, float half, Vector2 uv) in m_Shown)
        {
            Vector2 min = corner + all * uv;
            mesh.Quad(middle - new Vector2(half), middle + new Vector2(half), min, min + cell, uint.MaxValue);
        }
    }
}
