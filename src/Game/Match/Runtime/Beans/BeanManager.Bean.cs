namespace Game;

public partial class BeanManager
{
    /// <summary>A bean that lies in the arena, or flies into a mouth. Records are used again.</summary>
    public class Bean : SpatialBased
    {
        public uint id;

        /// <summary>The point around which the bean circles.</summary>
        public Vector2 init_pos;

        /// <summary>What it is worth; it is drawn as large.</summary>
        public float width;
        public Vector2 pos;
        public double bornTime, devouredTime;
        public float circlingRadius, circlingPeriod, circlingPhase;

        /// <summary>How far the eater was when it was eaten.</summary>
        public float devouredDistance;
        public bool devoured;

        /// <summary>Eaten from what a killed snake left.</summary>
        public bool kill;
        public SlitherBody? devouredTarget;
        public Vector2 uv;
        public WordBeanInfo? wordBeanInfo;

        /// <summary>The bean looks like what the snake wore that left it.</summary>
        public bool clothSkinDressed;

        public override uint ID => id;
        public override Vector2 Position => pos;
    }

    readonly Queue<Bean> m_BeanCache = [];

    Bean AcquireBean() => m_BeanCache.TryDequeue(out Bean? bean) ? bean : new Bean();

    void ReleaseBean(Bean bean)
    {
        (bean.devoured, bean.kill, bean.clothSkinDressed) = (false, false, false);
        (bean.devouredDistance, bean.devouredTime) = (0, 0);
        (bean.devouredTarget, bean.wordBeanInfo) = (null, null);
        m_BeanCache.Enqueue(bean);
    }
}
