Console.WriteLine("Tovlin");
