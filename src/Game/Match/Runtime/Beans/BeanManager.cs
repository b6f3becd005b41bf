using GameMessages;

namespace Game;

/// <summary>The beans that lie in the arena. They are far too many for an object each, and are drawn as one mesh.</summary>
public partial class BeanManager : Component
{
    /// <summary>The size by the bean's worth.</summary>
    public Curve m_ValueScale = new((0, 0.5f), (1, 1), (3, 1.6f));

    /// <summary>How wide beans circle, and how long for a turn, by a draw from 0 to 1.</summary>
    public Curve m_RandomCircleRadius = new((0, 0), (1, 0.15f)), m_RandomCirclePeriod = new((0, 2), (1, 5));

    /// <summary>Half the side of a bean's picture.</summary>
    public float m_BeanRadius = 0.2f;

    /// <summary>The picture has so many rows and columns; plain beans show one of the first cells.</summary>
    public int m_Rows = 20, m_MaxRandomCount = 25;
    public Sprite m_Atlas;

    /// <summary>For each colour in which a snake can glow, the cell of the beans that it leaves.</summary>
    public List<int> m_RemainsCells = [];

    /// <summary>The beans lie on a stage outside of any match.</summary>
    [NonSerialized] public bool m_IsSkillPreview;

    public static BeanManager? Inst { get => field.IfAlive(); private set; }

    readonly SpatialItemContainer<Bean> m_Beans = new();
    readonly HashSet<uint> m_BeanIDHash = [];

    public int BeanCount => m_Beans.Count;

    protected override void OnCreated()
    {
        Inst = this;
        m_Mesh = Owner.GetOrAdd<MeshRenderer>();
        m_Mesh.Maker = BuildMesh;
    }

    public void AddBean(BeanInfo info)
    {
        if (info.id != 0 || info.value != 0) AddBean(info.id, info.pos, info.value);
    }

    public void AddBean(BeanIdAndPos info, float value) => AddBean(info.id, info.pos, value);

    /// <summary>A bean that is there already stays as it is. One that fades, since it was out of sight, stays too.</summary>
    public void AddBean(uint id, Vector2 pos, float width)
    {
        Initialize();
        if (m_Beans.Find(id) is { } there)
        {
            if (there.devouredTarget == null) there.devoured = false;
            return;
        }
        Random random = Chance.Source;
        Bean bean = AcquireBean();
        bean.id = id;
        bean.init_pos = pos;
        bean.pos = pos;
        bean.width = width;
        bean.bornTime = Clock.Time;
        bean.circlingPhase = random.NextSingle();
        bean.circlingRadius = m_RandomCircleRadius.Evaluate(random.NextSingle());
        bean.circlingPeriod = m_RandomCirclePeriod.Evaluate(random.NextSingle());
        (int first, int end) = Cells();
        bean.uv = GetUV(random.Next(first, end));
        m_Beans.Add(bean);
    }

    /// <summary>Gives beans that a snake left behind the looks of its skin.</summary>
    public void UpdateBean(BeanFromSlitherInfo info)
    {
        SkinInfo? skin = info.skinID > 0 ? LocalResources.SkinTable.Find(info.skinID) : null;
        int[] cells = skin != null && ClothManager.IsCloth(skin) ? skin.BeanIndexArray : [];
        int plain = skin?.BaseBodyInfo?.GlowIndexArray is [>= 0 and var glow, ..] && glow < m_RemainsCells.Count ? m_RemainsCells[glow] : -1;
        foreach (ushort id in info.beanIDs)
        {
            if (m_Beans.Find(id) is not { } bean) continue;
            bean.circlingRadius = 0;
            if (info.skinID < 0) bean.wordBeanInfo = LocalResources.WordBeanTable.Get(-info.skinID);
            if (cells.Length == 0 && plain >= 0) bean.uv = GetUV(plain);
            if (cells.Length == 0 || bean.clothSkinDressed) continue;
            bean.uv = GetUV(cells[Chance.Source.Next(cells.Length)]);
            bean.clothSkinDressed = true;
        }
    }

    /// <summary>The bean flies into the snake's mouth; without a snake it fades.</summary>
    public void DevoureBean(uint id, SlitherBody? target, bool kill)
    {
        if (m_Beans.Find(id) is not { devoured: false } bean) return;
        bean.devoured = true;
        bean.kill = kill;
        bean.devouredTime = Clock.Time;
        bean.devouredTarget = target;
        bean.devouredDistance = target?.m_Head is { } head ? Vector2.Distance(bean.pos, head.Position.AsVector2()) : 0;
        if (bean.wordBeanInfo is { } word && target != null && target == PlayerController.Inst?.SlitherBody) SendWordTips(word);
    }

    /// <summary>Keeps exactly these beans; the others fade.</summary>
    public void Refresh(BeanInfo[]? list, BeanInfoByWidth[]? wlist)
    {
        m_BeanIDHash.Clear();
        foreach (BeanInfo info in list ?? []) m_BeanIDHash.Add(info.id);
        foreach (BeanInfoByWidth group in wlist ?? [])
            foreach (BeanIdAndPos info in group.beans) m_BeanIDHash.Add(info.id);
        foreach (Bean bean in m_Beans.All())
            if (!bean.devoured && !m_BeanIDHash.Contains(bean.id)) (bean.devoured, bean.devouredTime) = (true, Clock.Time);
        foreach (BeanInfo info in list ?? []) AddBean(info);
        foreach (BeanInfoByWidth group in wlist ?? [])
            foreach (BeanIdAndPos info in group.beans) AddBean(info, group.value);
    }

    /// <summary>Beans in a cone whose opening is given by the cosine of its half. The list is used again by the next question.</summary>
    public List<Bean> FindOverlapBeans(Vector2 center, Vector2 dir, float radius, float theta)
    {
        List<Bean> found = m_Beans.FindInRange(center, radius);
        found.RemoveAll(bean => bean.devoured || Vector2.Dot(Vector2.Normalize(bean.pos - center), dir) < theta);
        return found;
    }

    public void Clear() => m_Beans.Clear();

    void Initialize()
    {
        if (m_Beans.IsInitialized) return;
        const int Cells = 8;
        const float Far = 1000000;
        float radius = m_IsSkillPreview ? 0 : InGameScene.Inst?.Radius ?? 0;
        if (radius > 0.01f) m_Beans.Initialize(Vector2.Zero, new Vector2(2 * radius), Cells, Cells);
        else m_Beans.Initialize(new Vector2(-Far), new Vector2(Far), Cells, Cells);
    }

    /// <summary>The cells of the picture that beans show: plain ones, sugar crystals in some modes, or what a cloth on trial brings.</summary>
    (int First, int End) Cells()
    {
        // On the stage of a preview the last match's beans are of no concern.
        if (!GameRuntimeMP.InGame) return (0, m_MaxRandomCount);
        if (GameRuntimeSP.m_TrialInfo is { } trial && LocalResources.SkinTable.Find(trial.clothID) is { BeanIndexArray: { Length: > 0 } cells } cloth
            && ClothManager.IsCloth(cloth))
            return (cells[0], cells[^1] + 1);
        return GameRuntimeMP.Has(Trait.Crystals) ? (49, 65) : (0, m_MaxRandomCount);
    }

    static void SendWordTips(WordBeanInfo word)
    {
        if (word.WordID == 0) return;
        bool replaced = word.ReplaceTxt != "" && SpringActivityUtility.IsReplaced;
        InGameSysInfo.Inst?.OnRpcSysInfoWords(new RpcSysInfoWords { type = 0, wordID = word.WordID, paramList = [replaced ? word.ReplaceTxt : word.Text] });
    }
}
