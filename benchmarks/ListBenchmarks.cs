using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using LightUI;

namespace Benchmarks;

/// <summary>A row with a face and two texts, which are at hand.</summary>
public class LineBinder
{
    public Text m_Name = null!, m_Info = null!;

    public void Bind(CommonDataCollection args) => m_Name.Value = m_Info.Value = args.Get<string>("name");
}

/// <summary>Budgets: a list of 10,000 rows opens within 1.5 times one of 20, and a frame of scrolling takes under 0.5 ms and allocates nothing.</summary>
[MemoryDiagnoser]
public class ListBenchmarks
{
    const double c_Frame = 1 / 60.0;

    readonly SceneObject m_Canvas = new("Canvas", Scenes.Active.Root);
    CommonDataCollection.ArrayWrapper m_Rows = null!;
    UIDataBinder m_Row = null!;
    UIDataScrollView m_List = null!;

    [Params(20, 10000)]
    public int Rows { get; set; }

    [GlobalSetup]
    public void Prepare()
    {
        GameContent.Register();
        Types.Register(typeof(LineBinder).Assembly);
        m_Canvas.Add<Canvas>();
        m_Row = Templates.Make("PersonRow", new SceneObject("Shelf"))!.Add<UIDataBinder>();
        m_Row.m_BindingScript = new DynamicTextAsset(nameof(LineBinder));
        m_Rows = CommonDataCollection.Rows("name", Enumerable.Range(0, Rows).Select(static row => $"小蛇{row}"));
        Open();
    }

    /// <summary>From nothing to the frame in which its rows are seen.</summary>
    [Benchmark]
    public void Open()
    {
        m_Canvas.DestroyChildren();
        m_List = Templates.Make<UIDataScrollView>("DataList", m_Canvas)!;
        m_List.Owner.Size = new(900, 900);
        m_List.m_TemplateInitiator.m_Template = m_Row;
        m_List.SetItems(m_Rows);
        Frames.Step(c_Frame);
    }

    /// <summary>A fast glide: a new row every third frame.</summary>
    [Benchmark]
    public void Scroll()
    {
        UIScrollRect scroll = m_List.m_ScrollRect;
        scroll.Scrolled = (scroll.Scrolled + 48) % (scroll.ContentSize - scroll.ViewSize);
        Frames.Step(c_Frame);
    }
}
