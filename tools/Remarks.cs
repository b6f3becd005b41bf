/*
 * Reports compiler and analyzer warnings for chosen files without building their projects. Print
 * groups the files by project, ArgumentsOf asks MSBuild for the compiler's command line, and Find
 * makes the same compilation in memory from it and runs the analyzers on the wanted files. The
 * nested classes hand the settings of .editorconfig to Roslyn, one for severities and one for
 * other options. Without them the rules would run with their defaults and the result would differ
 * from a build.
 */
using System.Collections.Immutable;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Text.Json.Nodes;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Tools;

/// <summary>Says of a few files what the analyzers would say in a whole build, which takes minutes.</summary>
static class Remarks
{
    /// <returns>How many there are.</returns>
    public static int Print(string[] files)
    {
        int count = 0;
        // Full paths are needed, since Find compares them as text with the paths of the syntax
        // trees. A file that its project doesn't compile matches no tree and brings no remarks.
        foreach (IGrouping<string, string> each in files.Select(Path.GetFullPath).GroupBy(ProjectOf))
            foreach (Diagnostic remark in Find(each.Key, [.. each]))
            {
                Console.WriteLine(remark);
                count++;
            }
        return count;
    }

    /// <summary>
    /// Climbs from the file's folder to the nearest one with a project, and takes the first if
    /// there are several. At the root the folder becomes null, which ends in an ArgumentException
    /// that Program prints.
    /// </summary>
    static string ProjectOf(string file)
    {
        string? folder = Path.GetDirectoryName(file);
        while (folder != null && Directory.GetFiles(folder, "*.csproj").Length == 0) folder = Path.GetDirectoryName(folder);
        return Directory.GetFiles(folder ?? throw new ArgumentException($"{file} is in no project."), "*.csproj")[0];
    }

    /// <summary>
    /// An iterator: the work starts when Print asks for the first remark, and each is printed as
    /// soon as it is found.
    /// </summary>
    static IEnumerable<Diagnostic> Find(string project, HashSet<string> files)
    {
        string folder = Path.GetDirectoryName(project)!;
        CSharpCommandLineArguments build = CSharpCommandLineParser.Default.Parse(ArgumentsOf(project), folder, null);
        // Every source of the project is parsed, as the meaning of one file depends on types in
        // the others. AsOrdered keeps the order of the command line in spite of the parallel work,
        // and Diagnose has documentation comments checked too.
        SyntaxTree[] trees = [.. build.SourceFiles.AsParallel().AsOrdered().Select(file => CSharpSyntaxTree.ParseText(
            SourceText.From(File.ReadAllText(file.Path)), build.ParseOptions.WithDocumentationMode(DocumentationMode.Diagnose), file.Path))];
        // Parse gets the path along with the text, because the sections of an .editorconfig count
        // from the folder that it lies in.
        AnalyzerConfigSet rules = AnalyzerConfigSet.Create<AnalyzerConfig[]>(
            [.. build.AnalyzerConfigPaths.Select(static file => AnalyzerConfig.Parse(File.ReadAllText(file), file))]);
        // References may be relative to the project, so they are resolved against its folder and
        // not against where the tool was started.
        CSharpCompilation compilation = CSharpCompilation.Create(Path.GetFileNameWithoutExtension(project), trees,
            build.MetadataReferences.Select(each => MetadataReference.CreateFromFile(Path.GetFullPath(each.Reference, folder), each.Properties)),
            build.CompilationOptions.WithSyntaxTreeOptionsProvider(new Severities(rules)));

        Loader loader = new();
        ImmutableArray<DiagnosticAnalyzer> analyzers = [.. build.AnalyzerReferences.SelectMany(each =>
            new AnalyzerFileReference(Path.GetFullPath(each.FilePath, folder), loader).GetAnalyzers(LanguageNames.CSharp))];
        CompilationWithAnalyzers analysis = new(compilation, analyzers, new AnalyzerOptions([], new Settings(rules)));
        // Just the wanted trees are analysed, which saves most of the time in a large project.
        foreach (SyntaxTree tree in trees.Where(tree => files.Contains(tree.FilePath)))
        {
            SemanticModel model = compilation.GetSemanticModel(tree);
            // Three sources are joined: the compiler, then the analyzers on syntax and on meaning.
            // Severity is what the settings make of a rule and DefaultSeverity what it has by
            // itself, so a suggestion raised to a warning is shown, and so is a warning raised to
            // an error, but not a warning lowered to a suggestion.
            foreach (Diagnostic remark in model.GetDiagnostics()
                .Concat(analysis.GetAnalyzerSyntaxDiagnosticsAsync(tree, default).Result)
                .Concat(analysis.GetAnalyzerSemanticDiagnosticsAsync(model, null, default).Result))
                // What is an error by itself, ./build says.
                if (remark is { Severity: >= DiagnosticSeverity.Warning, DefaultSeverity: < DiagnosticSeverity.Error, IsSuppressed: false }) yield return remark;
        }
    }

    /// <summary>What the compiler would be called with. The file that doesn't exist makes the build believe that it has to be.</summary>
    static IEnumerable<string> ArgumentsOf(string project)
    {
        using Process build = Process.Start(new ProcessStartInfo("dotnet",
        [
            "msbuild", project, "-nologo", "-t:Compile", "-getItem:CscCommandLineArgs", "-p:Configuration=Release", "-p:RunAnalyzers=false",
            "-p:BuildProjectReferences=false", "-p:SkipCompilerExecution=true", "-p:ProvideCommandLineArgs=true", "-p:NonExistentFile=none",
        ])
        { RedirectStandardOutput = true })!;
        // Reads until the build closes its output, so the answer is complete before it is parsed.
        // Errors aren't redirected and appear on the console.
        string answer = build.StandardOutput.ReadToEnd();
        // The answer lists one item for each argument, with the argument's text in Identity.
        return JsonNode.Parse(answer)!["Items"]!["CscCommandLineArgs"]!.AsArray().Select(static each => (string)each!["Identity"]!);
    }

    /// <summary>
    /// Analyzers are loaded into the tool's own process. LoadFrom also looks for what they depend
    /// on in their folder, so there is nothing to note in AddDependencyLocation.
    /// </summary>
    sealed class Loader : IAnalyzerAssemblyLoader
    {
        public void AddDependencyLocation(string fullPath) { }
        public Assembly LoadFromPath(string fullPath) => Assembly.LoadFrom(fullPath);
    }

    /// <summary>How much each rule matters, by .editorconfig.</summary>
    sealed class Severities(AnalyzerConfigSet rules) : SyntaxTreeOptionsProvider
    {
        /// <summary>
        /// Treats every tree as written by hand, whatever its name or header.
        /// </summary>
        public override GeneratedKind IsGenerated(SyntaxTree tree, CancellationToken cancellation) => GeneratedKind.NotGenerated;

        /// <summary>
        /// Takes the sections that match the file's path. False means that they don't set this
        /// rule, and Roslyn goes on to the other settings and the rule's default.
        /// </summary>
        public override bool TryGetDiagnosticValue(SyntaxTree tree, string id, CancellationToken cancellation, out ReportDiagnostic severity) =>
            rules.GetOptionsForSourcePath(tree.FilePath).TreeOptions.TryGetValue(id, out severity);

        /// <summary>
        /// Answers from global configuration files, which hold for the compilation and not for a
        /// path.
        /// </summary>
        public override bool TryGetGlobalDiagnosticValue(string id, CancellationToken cancellation, out ReportDiagnostic severity) =>
            rules.GlobalConfigOptions.TreeOptions.TryGetValue(id, out severity);
    }

    /// <summary>What else .editorconfig sets, such as the rules for names.</summary>
    sealed class Settings(AnalyzerConfigSet rules) : AnalyzerConfigOptionsProvider
    {
        public override AnalyzerConfigOptions GlobalOptions => new Values(rules.GlobalConfigOptions.AnalyzerOptions);
        public override AnalyzerConfigOptions GetOptions(SyntaxTree tree) => new Values(rules.GetOptionsForSourcePath(tree.FilePath).AnalyzerOptions);
        /// <summary>
        /// Find passes no additional files, so the global options are enough here.
        /// </summary>
        public override AnalyzerConfigOptions GetOptions(AdditionalText file) => GlobalOptions;
    }

    /// <summary>
    /// Makes a plain dictionary readable for analyzers. Keys is needed besides TryGetValue, because
    /// rules for names contain names that users choose, which an analyzer can find only by going
    /// through the keys.
    /// </summary>
    sealed class Values(ImmutableDictionary<string, string> values) : AnalyzerConfigOptions
    {
        public override IEnumerable<string> Keys => values.Keys;
        public override bool TryGetValue(string key, [NotNullWhen(true)] out string? value) => values.TryGetValue(key, out value);
    }
}
