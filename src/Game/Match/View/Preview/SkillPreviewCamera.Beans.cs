/*
 * Lays out the beans for the chosen skill, finds those the snakes reach and turns them into
 * growth. LayOutBeans needs the type to be set first; Scatter then enters each bean under one id
 * in both m_BeanList and the bean manager. Swim ends each frame with Eat, which strikes eaten
 * beans from the list. Beans from DropBean never enter the list, so Eat doesn't see them.
 */
using GameMessages;

namespace Game;

// What lies on the stage to be eaten.
public partial class SkillPreviewCamera
{
    /// <summary>The beans that are not eaten yet.</summary>
    readonly List<(uint Id, Vector2 At)> m_BeanList = [];

    /// <summary>How many beans make the snake grow by a step, and how near they must be.</summary>
    int ChangeDevoureCount;
    float m_DevoureRadius;
    /// <summary>
    /// Beans eaten since the last growth, and frames since the last growth in company.
    /// </summary>
    int m_DevoureCount, m_KeepTime;
    uint m_LastBeanID;

    /// <summary>A fifth of the beans lies in each lobe, the rest in the point.</summary>
    static Vector2 InHeart(float share)
    {
        const float Lobe = 1.25f, Middle = -2.5f, Gap = .05f;
        if (share >= .4f)
        {
            // The point spans x from -5 to 0. Its lower edge lies at -3.33 in the middle and rises
            // to -.83 at both ends.
            float across = Between(2 * Middle, 0);
            return new(across, Between(Math.Abs(across - Middle) - 10f / 3, 0));
        }
        float side = share < .2f ? -1 : 1, x = Middle + side * Between(Gap, 2 * Lobe), aside = x - (Middle + side * Lobe);
        // Max keeps rounding at the rim, where aside is about 1.25, from handing Sqrt a negative
        // number.
        return new(x, Between(0, MathF.Sqrt(Math.Max(Lobe * Lobe - aside * aside, 0))));
    }

    void LayOutBeans()
    {
        m_BeanManager.Clear();
        m_BeanList.Clear();
        EnlargeTween.Kill();
        (m_DevoureCount, m_KeepTime, m_LastBeanID) = (0, 0, 0);
        UIScope scope = this.RenewScope();
        (ChangeDevoureCount, m_DevoureRadius, m_BeanManager.m_BeanRadius) = m_Type switch
        {
            SkillType.absorb => (100, 5, .3f),
            SkillType.enlarge or SkillType.activeEnlarge => (80, 1.5f, c_RestingBeanRadius),
            SkillType.None => (0, 0, .4f),
            _ => (300, 1.5f, .3f),
        };
        if (m_Type == SkillType.absorb) Scatter(1000, static share => InHeart(share) + Vector2.UnitY);
        else if (m_Type == SkillType.rapidly) Scatter(300, static _ => new(Between(-11, 11), Between(-7, 7)));
        else if (m_Type is SkillType.enlarge or SkillType.activeEnlarge)
        {
            Scatter(1000, static share => InHeart(share) + 1.5f * Vector2.UnitY);
            scope.After(1.5f, EnlargeBean);
        }
    }

    void Scatter(int count, Func<float, Vector2> place)
    {
        for (int i = 0; i < count; i++)
        {
            // The share rises from 0 to just below 1, so of 1000 beans in a heart 200 fall in each
            // lobe and 600 in the point.
            m_BeanList.Add((++m_LastBeanID, place((float)i / count)));
            m_BeanManager.AddBean(m_LastBeanID, m_BeanList[^1].At, Between(.1f, .3f));
        }
    }

    void DropBean(Vector2 at)
    {
        m_BeanManager.AddBean(++m_LastBeanID, at, .3f);
        m_BeanManager.UpdateBean(new BeanFromSlitherInfo { skinID = PreviewSkinID, beanIDs = [(ushort)m_LastBeanID] });
    }

    void Eat()
    {
        // Backwards, so that RemoveAt shifts only beans that were already checked.
        for (int i = m_BeanList.Count - 1; i >= 0; i--)
        {
            var (id, at) = m_BeanList[i];
            // In a race the rival is asked first and gets a bean that both reach.
            Actor? eater = m_Type == SkillType.rapidly && Reaches(m_Rival!, at) ? m_Rival : Reaches(m_Me, at) ? m_Me : null;
            if (eater == null) continue;
            m_BeanManager.DevoureBean(id, eater.Slither.Body, kill: false);
            m_BeanList.RemoveAt(i);
            // The rival's beans don't count. With a limit of 80, the 81st bean makes the snake
            // grow.
            if (!ReferenceEquals(eater, m_Me) || ++m_DevoureCount <= ChangeDevoureCount) continue;
            m_DevoureCount = 0;
            Grow(.03f);
        }
        // In company it grows without a bean.
        if (m_Type != SkillType.synchronizationAbsorb || ++m_KeepTime <= 30) return;
        m_KeepTime = 0;
        Grow(.01f);
    }

    bool Reaches(Actor actor, Vector2 bean) => Vector2.Distance(actor.Points[0], bean) < m_DevoureRadius;

    void Grow(float wider)
    {
        m_Width += wider;
        // The new point lies behind the tail; OnFrame syncs it in the same frame.
        m_Me.Points.Add(m_Me.Points[^1] + new Vector2(c_Spacing, 0));
    }
}
