namespace Velloran;

public static class Program
{
    public static int Main(string[] args)
    {
        Options options;
        try
        {
            options = CommandLine.Parse(args);
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }

        if (options.Help)
            Console.Write(CommandLine.Help);
        return 0;
    }
}
